package app.korvanta.network

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package

/**
 * Expo finds it by its name, and calls it when the app starts, before anything has asked for a client. Expo's `fetch` takes
 * its own from here too.
 *
 * It has not run on a phone yet. There, cut the server off while it books a refund: the app must say that it may have gone
 * through, and the shop hold one refund. The next write, also one after ten seconds of rest, must succeed.
 */
class KorvantaNetworkPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) =
        OkHttpClientProvider.setOkHttpClientFactory { OkHttpClientProvider.createClientBuilder().sendsWritesOnce().build() }
    })
}
