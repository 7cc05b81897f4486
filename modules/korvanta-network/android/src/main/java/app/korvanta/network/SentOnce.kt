package app.korvanta.network

import java.io.IOException
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import okhttp3.Connection
import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

/** Mobile networks forget a silent connection without a word to either end. */
private const val IDLE_SECONDS = 30L
private const val IDLE_CONNECTIONS = 5

/**
 * By itself the client sends a request again when its connection breaks before the answer, and tells nobody: a refund is
 * booked twice. Here a body leaves the phone once. Reads, and connections that never came about, still get their second try.
 */
internal fun OkHttpClient.Builder.sendsWritesOnce(): OkHttpClient.Builder {
  val idle = ConnectionPool(IDLE_CONNECTIONS, IDLE_SECONDS, TimeUnit.SECONDS)
  return connectionPool(idle).addInterceptor(SentOnce(idle)).addNetworkInterceptor(AliveBeforeWrite)
}

private class SentOnce(private val idle: ConnectionPool) : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val body = chain.request().body ?: return chain.proceed(chain.request())
    val request = chain.request().newBuilder().method(chain.request().method, OneShotBody(body)).build()
    return try {
      chain.proceed(request)
    } catch (_: ClosedMeanwhile) {
      // Nothing was sent. The others have been idle for as long.
      idle.evictAll()
      chain.proceed(request)
    }
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}

private class ClosedMeanwhile : IOException("The server had closed the connection.")

/** Servers close idle connections, many after five seconds. The client itself looks only after ten. */
private object AliveBeforeWrite : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    if (chain.request().body != null && chain.connection()!!.isClosedByServer()) throw ClosedMeanwhile()
    return chain.proceed(chain.request())
  }
}

/** An idle server says nothing: whatever can be read is its farewell. HTTP/2 has a reader of its own, which notices at once. */
private fun Connection.isClosedByServer(): Boolean {
  if (protocol() == Protocol.HTTP_2) return false
  val patience = socket().soTimeout
  return try {
    socket().soTimeout = 1
    socket().getInputStream().read()
    true
  } catch (_: SocketTimeoutException) {
    false
  } catch (_: IOException) {
    true
  } finally {
    runCatching { socket().soTimeout = patience }
  }
}
