package app.korvanta.printer

import android.annotation.SuppressLint
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothManager
import android.content.Context
import android.content.Intent
import android.util.Base64
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.util.concurrent.Executors

/**
 * Connects to the Bluetooth printer of the till and sends bytes to the printer. The TypeScript code asks for the permissions and
 * creates all bytes except those of pictures.
 */
@SuppressLint("MissingPermission")
class KorvantaPrinterModule : Module() {
  private val connection = PrinterConnection()

  // Calls of a socket block their thread. On this separate thread, the calls run in order, and a printer that does not respond
  // cannot block other modules.
  private val worker = Executors.newSingleThreadExecutor()

  private val adapter: BluetoothAdapter
    get() = (appContext.reactContext?.getSystemService(Context.BLUETOOTH_SERVICE) as? BluetoothManager)?.adapter
      ?: throw CodedException("ERR_NO_BLUETOOTH", "This device has no Bluetooth.", null)

  override fun definition() = ModuleDefinition {
    Name("KorvantaPrinter")

    AsyncFunction<Boolean>("isEnabled") { adapter.isEnabled }

    AsyncFunction<Unit>("requestEnable") {
      appContext.throwingActivity.startActivity(Intent(BluetoothAdapter.ACTION_REQUEST_ENABLE))
    }

    AsyncFunction<List<Map<String, String?>>>("getBondedDevices") {
      adapter.bondedDevices.orEmpty().map { mapOf("name" to it.name, "address" to it.address) }
    }

    AsyncFunction("connect") { address: String, promise: Promise ->
      onWorker(promise) { connection.open(adapter, address) }
    }

    // Do not run this on the worker, because closing the socket must end a call that blocks the worker.
    AsyncFunction<Unit>("disconnect") { connection.close() }

    AsyncFunction("write") { bytes: String, promise: Promise ->
      onWorker(promise) { connection.write(Base64.decode(bytes, Base64.DEFAULT)) }
    }

    AsyncFunction("printImage") { file: String, width: Int, height: Int, promise: Promise ->
      onWorker(promise) { connection.write(rasterOf(Base64.decode(file, Base64.DEFAULT), width, height)) }
    }

    OnDestroy {
      connection.close()
      worker.shutdownNow()
    }
  }

  private fun onWorker(promise: Promise, work: () -> Unit) = worker.execute {
    try {
      work()
      promise.resolve(null)
    } catch (error: Exception) {
      promise.reject("ERR_PRINTER", error.message, error)
    }
  }
}
