// Adds the images in public/native to the Android and iOS projects. The app finds them by name, such as "close" or, for
// WebP files on Android, "asset:/custom/safe_zone.webp" (see src/images/getNativeAssetSource.ts).
const fs = require('node:fs');
const path = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const IMAGE_FOLDER = path.join(__dirname, '../public/native');
const files = fs.readdirSync(IMAGE_FOLDER);
const filesOfType = (ending) => files.filter((file) => file.endsWith(ending));

function copy(names, folder) {
  fs.mkdirSync(folder, { recursive: true });
  for (const name of names) fs.copyFileSync(path.join(IMAGE_FOLDER, name), path.join(folder, name));
}

const withAndroid = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const main = path.join(project.modRequest.platformProjectRoot, 'app/src/main');
      copy(filesOfType('.webp'), path.join(main, 'assets/custom'));
      copy(filesOfType('.png'), path.join(main, 'res/drawable-nodpi'));
      return project;
    },
  ]);

// Asset catalogues do not support WebP, so those files become resources of the app itself.
const withIos = (config) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName } = project.modRequest;
    const root = path.join(platformProjectRoot, projectName);
    for (const file of filesOfType('.png')) {
      const imageSet = path.join(root, 'Images.xcassets', `${path.parse(file).name}.imageset`);
      copy([file], imageSet);
      const contents = { images: [{ idiom: 'universal', filename: file }], info: { version: 1, author: 'expo' } };
      fs.writeFileSync(path.join(imageSet, 'Contents.json'), JSON.stringify(contents));
    }
    copy(filesOfType('.webp'), root);
    for (const file of filesOfType('.webp')) {
      const filepath = `${projectName}/${file}`;
      IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath,
        groupName: projectName,
        project: project.modResults,
        isBuildFile: true,
      });
    }
    return project;
  });

module.exports = (config) => withIos(withAndroid(config));
