package app.korvanta.network

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package

/**
 * Makes the app send each write only once (see SentOnce.kt). Expo finds this class by its name and calls it when the app starts,
 * before any code has created an HTTP client. Expo's `fetch` uses the same client.
 *
 * This code has not been tested on a phone yet. To test it, stop the server while the server books a refund: the app must say
 * that the refund may be saved, and the shop must have only one refund. The next write must succeed, even after a pause of ten
 * seconds.
 */
class KorvantaNetworkPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) =
        OkHttpClientProvider.setOkHttpClientFactory { OkHttpClientProvider.createClientBuilder().sendsWritesOnce().build() }
    })
}
