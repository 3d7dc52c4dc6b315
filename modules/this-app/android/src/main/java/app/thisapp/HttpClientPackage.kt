package app.thisapp

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.IOException
import java.net.Inet6Address
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.Dns
import okhttp3.Protocol
import okhttp3.RequestBody
import okhttp3.Response
import okhttp3.ResponseBody.Companion.toResponseBody
import okio.BufferedSink

/**
 * Android's HTTP client repeats by itself a request whose connection broke before the answer came, and so pays twice.
 * `fetch` asks this factory for its client, and by `fetch` goes all that the app sends; files are only downloaded.
 *
 * Expo finds this class by its file's name. It calls the listener while the process starts, before any script can run.
 */
class HttpClientPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context?): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application?) = OkHttpClientProvider.setOkHttpClientFactory(::createClient)
    })

  // It has no cache: React Native gives one to two of its clients, and here all would write into the same folder.
  private fun createClient() =
    OkHttpClientProvider.createClientBuilder()
      .addInterceptor { chain ->
        val request = chain.request()
        val body = request.body?.let { SentOnce(it, request.header(SEND_BEFORE)?.toLongOrNull()) }
        try {
          chain.proceed(request.newBuilder().method(request.method, body).removeHeader(SEND_BEFORE).build())
        } catch (_: TooLate) {
          // An error would leave the script in doubt whether a payment has gone through.
          Response.Builder().request(request).protocol(Protocol.HTTP_1_1).code(408).message("Not sent")
            .header(SEND_BEFORE, "passed").body(ByteArray(0).toResponseBody()).build()
        }
      }
      // HTTP/2 sends all requests to an address over one connection. Once the network has forgotten that, none arrives; and
      // a server may refuse those for another of its names.
      .protocols(listOf(Protocol.HTTP_1_1))
      // Some servers close an idle connection after 5 s. A phone without a network doesn't hear of it, and the next request
      // would be lost there.
      .connectionPool(ConnectionPool(5, 4, TimeUnit.SECONDS))
      // Where an address says nothing, the host's next one has its turn before the app gives up, mostly after 10 s or more.
      .connectTimeout(7, TimeUnit.SECONDS)
      // The app gives up on a request by itself, but nobody does on a picture, and five of them hold up all of their host.
      .readTimeout(60, TimeUnit.SECONDS)
      // A chat connection that breaks while a message is being compressed would end the app.
      .minWebSocketMessageToCompress(Long.MAX_VALUE)
      .dns(Ipv4First)
      .build()
}

/** Until when the script lets a request go out, in milliseconds since 1970. It never leaves the phone. */
private const val SEND_BEFORE = "SendBefore"

private class TooLate : IOException()

/** What can be read only once is not sent again. The client still tries each address until one takes the connection. */
private class SentOnce(private val body: RequestBody, private val until: Long?) : RequestBody() {
  override fun isOneShot() = true
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()

  /** Only now is it connected. Android may have frozen the app meanwhile, and a payment would go out hours later. */
  override fun writeTo(sink: BufferedSink) {
    if (until != null && System.currentTimeMillis() > until) throw TooLate()
    body.writeTo(sink)
  }
}

/** The client tries one address after the other, so a broken IPv6 route would hold up each new connection. */
private object Ipv4First : Dns {
  // Each has three turns: with one, a request would fail in every tunnel of some seconds.
  override fun lookup(hostname: String) = Dns.SYSTEM.lookup(hostname).sortedBy { it is Inet6Address }.let { it + it + it }
}
