package app.korvanta.printer

import android.annotation.SuppressLint
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothSocket
import java.io.IOException
import java.util.Timer
import java.util.UUID
import kotlin.concurrent.schedule

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")
private const val PATIENCE_MS = 12_000L

/** Cheap printers have small buffers: bytes go in pieces, and each piece has its own time limit. */
private const val PIECE = 512

/** A byte that printers pass over; sending it shows whether a connection is still alive. */
private val NOTHING = byteArrayOf(0)

/** The one serial connection to a printer. `open` and `write` block, for a limited time; `close` may come from any thread. */
@SuppressLint("MissingPermission")
internal class PrinterConnection {
  @Volatile private var socket: BluetoothSocket? = null
  private val watch = Timer("printer-watch", true)

  fun open(adapter: BluetoothAdapter, address: String) {
    val device = adapter.getRemoteDevice(address.uppercase())
    // A socket goes on saying that it is connected after its printer was switched off and on.
    if (socket?.remoteDevice == device && runCatching { write(NOTHING) }.isSuccess) return
    close()
    // A search for devices slows connecting down. Ending it needs a permission that the user may have refused.
    runCatching { adapter.cancelDiscovery() }
    val fresh = device.createRfcommSocketToServiceRecord(SERIAL_PORT)
    socket = fresh
    guarded(fresh, "The printer could not be reached.") { fresh.connect() }
  }

  fun write(bytes: ByteArray) {
    val open = socket ?: throw IOException("No printer is connected.")
    for (start in bytes.indices step PIECE) {
      guarded(open, "The connection to the printer was lost.") {
        open.outputStream.write(bytes, start, minOf(PIECE, bytes.size - start))
        open.outputStream.flush()
      }
    }
  }

  fun close() {
    runCatching { socket?.close() }
    socket = null
  }

  /** Only closing the socket ends a call that hangs on it. */
  private fun guarded(open: BluetoothSocket, complaint: String, work: () -> Unit) {
    val limit = watch.schedule(PATIENCE_MS) { runCatching { open.close() } }
    try {
      work()
    } catch (error: IOException) {
      close()
      throw IOException(complaint, error)
    } finally {
      limit.cancel()
    }
  }
}
