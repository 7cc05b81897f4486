package app.korvanta.network

import java.io.IOException
import java.net.InetAddress
import java.net.ServerSocket
import java.util.concurrent.CopyOnWriteArrayList
import java.util.concurrent.CountDownLatch
import kotlin.concurrent.thread
import okhttp3.OkHttpClient
import okhttp3.Request
import okhttp3.RequestBody.Companion.toRequestBody
import org.junit.Assert.assertEquals
import org.junit.Assert.assertThrows
import org.junit.Test

/** This test needs the Android SDK. Run it in android/ with `./gradlew :korvanta-network:testReleaseUnitTest`. */
class SentOnceTest {
  private val client = OkHttpClient.Builder().sendsWritesOnce().build()
  private val taken = CopyOnWriteArrayList<String>()
  private val hungUp = CountDownLatch(1)

  /**
   * Starts a server that sends one response on each connection. The server then closes the connection at once or, without
   * `hangsUpAtOnce`, after the next request.
   */
  private fun openShop(hangsUpAtOnce: Boolean): String {
    val door = ServerSocket(0, 9, InetAddress.getLoopbackAddress())
    thread(isDaemon = true) {
      while (true) {
        door.accept().use { line ->
          val takeRequest = { taken += String(ByteArray(999).also(line.getInputStream()::read)).substringBefore(' ') }
          takeRequest()
          line.getOutputStream().write("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok".toByteArray())
          if (!hangsUpAtOnce) takeRequest()
        }
        hungUp.countDown()
      }
    }
    return "http://127.0.0.1:${door.localPort}/"
  }

  private fun send(method: String, url: String): String {
    val body = if (method == "GET") null else "{}".toRequestBody()
    return client.newCall(Request.Builder().url(url).method(method, body).build()).execute().use { it.body!!.string() }
  }

  @Test fun `a write whose response is lost is not sent again`() {
    val url = openShop(hangsUpAtOnce = false)
    send("GET", url)
    assertThrows(IOException::class.java) { send("POST", url) }
    assertEquals(listOf("GET", "POST"), taken)
  }

  @Test fun `a read whose response is lost is sent again`() {
    val url = openShop(hangsUpAtOnce = false)
    send("GET", url)
    assertEquals("ok", send("GET", url))
  }

  @Test fun `a write succeeds although the server has closed the idle connection`() {
    val url = openShop(hangsUpAtOnce = true)
    send("GET", url)
    hungUp.await()
    assertEquals("ok", send("POST", url))
    assertEquals(listOf("GET", "POST"), taken)
  }
}
