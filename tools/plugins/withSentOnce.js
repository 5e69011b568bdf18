const { withMainApplication } = require('expo/config-plugins');

const install = `
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { it.addInterceptor(SendOnce()) }`;

const interceptor = `
/** Has the network library give up, and not try again by itself, where a request asks for that. */
class SendOnce : okhttp3.Interceptor {
  override fun intercept(chain: okhttp3.Interceptor.Chain): okhttp3.Response {
    val request = chain.request()
    if (request.header("Send-Once") == null) return chain.proceed(request)
    val body = request.body?.let { OneShot(it) }
    return chain.proceed(request.newBuilder().removeHeader("Send-Once").method(request.method, body).build())
  }

  private class OneShot(private val body: okhttp3.RequestBody) : okhttp3.RequestBody() {
    override fun contentType() = body.contentType()
    override fun contentLength() = body.contentLength()
    override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
    override fun isOneShot() = true
  }
}
`;

/**
 * Prevents Android from repeating requests with the header `sentOnce` from `platform/http`. Removes the header, so that no
 * server gets it.
 */
exports.withSentOnce = (config) =>
  withMainApplication(config, (application) => {
    const { modResults } = application;
    modResults.contents = modResults.contents.replace('super.onCreate()', `$&${install}`).concat(interceptor);
    return application;
  });
