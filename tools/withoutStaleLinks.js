// Prevents links and notifications from opening a second time. When Android recreates the app's window, or opens it
// from the list of recent apps, it passes the link or notification ("intent") that had opened the window before. This
// adds code to the Android project that drops it. A newly tapped link is reported right afterwards, and so is not lost.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const DROP_OLD_INTENT = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = android.content.Intent()`;

module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: DROP_OLD_INTENT,
      tag: 'fresh-links',
      // Throws if there is no such line.
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '    //',
    });
    project.modResults.contents = contents;
    return project;
  });
