package app.korvanta.printer

import android.annotation.SuppressLint
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothSocket
import java.io.IOException
import java.util.Timer
import java.util.TimerTask
import java.util.UUID
import kotlin.concurrent.schedule

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")
private const val TIMEOUT_MS = 12_000L

/**
 * Close the connection after this idle time, because most printers serve one phone at a time. The longest pause within a print is
 * 5 seconds, while the logo loads.
 */
private const val IDLE_MS = 15_000L

/** Cheap printers have small buffers, so the bytes are sent in parts of this size. Each part has its own timeout. */
private const val PART_SIZE = 512

/** Printers ignore this byte. Sending it shows whether the connection still works. */
private val NOTHING = byteArrayOf(0)

/** The serial connection to the printer. `open` and `write` block their thread; `close` is safe from any thread. */
@SuppressLint("MissingPermission")
internal class PrinterConnection {
  @Volatile private var socket: BluetoothSocket? = null
  private val timer = Timer("printer-timeouts", true)
  private var closeWhenIdle: TimerTask? = null

  fun open(adapter: BluetoothAdapter, address: String) {
    val device = adapter.getRemoteDevice(address.uppercase())
    // If the printer was switched off and on, the socket still says that it is connected.
    if (socket?.remoteDevice == device && runCatching { write(NOTHING) }.isSuccess) return
    close()
    // A running device search makes connecting slow. Stopping it fails if the user has refused the permission.
    runCatching { adapter.cancelDiscovery() }
    val fresh = device.createRfcommSocketToServiceRecord(SERIAL_PORT)
    socket = fresh
    guarded(fresh, "The printer could not be reached.") { fresh.connect() }
  }

  fun write(bytes: ByteArray) {
    val open = socket ?: throw IOException("No printer is connected.")
    for (start in bytes.indices step PART_SIZE) {
      guarded(open, "The connection to the printer was lost.") {
        open.outputStream.write(bytes, start, minOf(PART_SIZE, bytes.size - start))
        open.outputStream.flush()
      }
    }
  }

  fun close() {
    runCatching { socket?.close() }
    socket = null
  }

  /**
   * Runs a blocking call with a timeout, which closes the socket to end the call. After an idle time, closes the connection, so
   * that other phones can use the printer.
   */
  private fun guarded(open: BluetoothSocket, complaint: String, work: () -> Unit) {
    closeWhenIdle?.cancel()
    val timeout = timer.schedule(TIMEOUT_MS) { runCatching { open.close() } }
    try {
      work()
    } catch (error: IOException) {
      close()
      throw IOException(complaint, error)
    } finally {
      timeout.cancel()
    }
    closeWhenIdle = timer.schedule(IDLE_MS) { runCatching { open.close() } }
  }
}
