// Adds the pictures that the app requests by name alone to the Android and iOS projects.
const fs = require('node:fs');
const path = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const SOURCE = path.join(__dirname, '../public/native');
const files = fs.readdirSync(SOURCE);
const ending = (type) => files.filter((file) => file.endsWith(type));

function copy(names, folder) {
  fs.mkdirSync(folder, { recursive: true });
  for (const name of names) fs.copyFileSync(path.join(SOURCE, name), path.join(folder, name));
}

const withAndroid = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const main = path.join(project.modRequest.platformProjectRoot, 'app/src/main');
      copy(ending('.webp'), path.join(main, 'assets/custom'));
      copy(ending('.png'), path.join(main, 'res/drawable-nodpi'));
      return project;
    },
  ]);

// Asset catalogues do not support WebP, so those files become resources of the app itself.
const withIos = (config) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName } = project.modRequest;
    const root = path.join(platformProjectRoot, projectName);
    for (const file of ending('.png')) {
      const imageSet = path.join(root, 'Images.xcassets', `${path.parse(file).name}.imageset`);
      copy([file], imageSet);
      const contents = { images: [{ idiom: 'universal', filename: file }], info: { version: 1, author: 'expo' } };
      fs.writeFileSync(path.join(imageSet, 'Contents.json'), JSON.stringify(contents));
    }
    copy(ending('.webp'), root);
    for (const file of ending('.webp')) {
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
