// Adds code to the Android project that prevents two faults of its HTTP client:
// - After a pause, it would reuse connections that have died meanwhile, and calls would hang for a minute. So each
//   return to the app begins with new connections.
// - If a connection breaks before the response arrives, it would send the call again, which could move money twice. So
//   the body of a call can only be sent once. GET calls have no body and are still repeated, also the one that pays a
//   mission's reward, so servers must pay each reward only once.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const SET_CLIENT = `  override fun onStart() {
    super.onStart()
    val connections = okhttp3.ConnectionPool()
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { client ->
      client.connectionPool(connections).addInterceptor { chain ->
        val call = chain.request()
        chain.proceed(call.body?.let { call.newBuilder().method(call.method, SentOnce(it)).build() } ?: call)
      }
    }
  }

  private class SentOnce(private val body: okhttp3.RequestBody) : okhttp3.RequestBody() {
    override fun isOneShot() = true
    override fun contentType() = body.contentType()
    override fun contentLength() = body.contentLength()
    override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
  }`;

module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: SET_CLIENT,
      tag: 'safe-calls',
      // Throws if there is no such line.
      anchor: /override fun getMainComponentName/,
      offset: 1,
      comment: '  //',
    });
    project.modResults.contents = contents;
    return project;
  });
