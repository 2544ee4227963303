// After a pause, the Android app's HTTP client would reuse connections that have died meanwhile, and calls would hang for
// a minute. This adds code to the Android project that begins with new connections at each return to the app.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const SET_CLIENT = `  override fun onStart() {
    super.onStart()
    val connections = okhttp3.ConnectionPool()
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { client ->
      client.connectionPool(connections)
    }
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
