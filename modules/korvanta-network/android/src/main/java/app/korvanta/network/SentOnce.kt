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

/**
 * Close a connection after this idle time, because mobile networks drop idle connections without telling the phone or the server.
 */
private const val IDLE_SECONDS = 30L
private const val IDLE_CONNECTIONS = 5

/**
 * Without pings, all HTTP/2 requests keep waiting on a dead connection, because a cancelled request does not close the
 * connection. Pings every 10 seconds would break slow uploads: a ping waits behind the picture, and OkHttp closes the connection
 * if the ping gets no response in time.
 */
private const val PING_SECONDS = 30L

/**
 * If a connection breaks before the response, OkHttp repeats the request automatically, which could book a refund twice. This
 * client sends a request with a body only once. Reads are still repeated, and so are writes whose connection could not be opened.
 */
internal fun OkHttpClient.Builder.sendsWritesOnce(): OkHttpClient.Builder {
  val idle = ConnectionPool(IDLE_CONNECTIONS, IDLE_SECONDS, TimeUnit.SECONDS)
  return connectionPool(idle)
    .pingInterval(PING_SECONDS, TimeUnit.SECONDS)
    .addInterceptor(SentOnce(idle))
    .addNetworkInterceptor(AliveBeforeWrite)
}

private class SentOnce(private val idle: ConnectionPool) : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val body = chain.request().body ?: return chain.proceed(chain.request())
    val request = chain.request().newBuilder().method(chain.request().method, OneShotBody(body)).build()
    return try {
      chain.proceed(request)
    } catch (_: ClosedMeanwhile) {
      // Nothing was sent, so send the request on a new connection. The server may have closed the other idle connections too.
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

/** Many servers close a connection after five idle seconds, but OkHttp checks a connection only after ten idle seconds. */
private object AliveBeforeWrite : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    if (chain.request().body != null && chain.connection()!!.isClosedByServer()) throw ClosedMeanwhile()
    return chain.proceed(chain.request())
  }
}

/**
 * An idle server sends nothing, so if this read does not time out, the server has closed the connection. OkHttp itself notices a
 * closed HTTP/2 connection.
 */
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
