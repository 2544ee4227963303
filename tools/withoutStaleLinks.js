// When Android recreates a window, or opens it from the list of recent apps, it passes the link or notification that
// once opened it. This drops that old one. A newly tapped one is reported right afterwards.
const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const FORGET_OLD_ONE = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = android.content.Intent()`;

module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = CodeGenerator.mergeContents({
      src: project.modResults.contents,
      newSrc: FORGET_OLD_ONE,
      tag: 'fresh-links',
      // Throws if there is no such line.
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '    //',
    });
    project.modResults.contents = contents;
    return project;
  });
