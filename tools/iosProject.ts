import {appendFileSync, copyFileSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import type {ExpoConfig} from 'expo/config';
import {IOSConfig, withFinalizedMod} from 'expo/config-plugins';

/** Beside the project and not among Xcode's products, where React Native's script deletes its own by the same name. */
const SOURCE_MAP = '\nexport SOURCEMAP_FILE="$SRCROOT/main.jsbundle.map"\n';

const START_OF_SCRIPT = '    return CodePush.bundleURL()\n';

const UPDATE_TAKEN_BACK = `    // The update library notes a try only when the script calls it, so it would never take back an update whose script can't
    // run. One that an earlier process has tried without a note has failed: with the note, the library takes it back at once.
    let (store, name) = (UserDefaults.standard, "CODE_PUSH_PENDING_UPDATE")
    if var update = store.dictionary(forKey: name), update["isLoading"] as? Bool == false {
      let process = ProcessInfo.processInfo.processIdentifier
      let hasFailed = (update["triedBy"] as? Int32 ?? process) != process
      update["triedBy"] = process
      update["isLoading"] = hasFailed
      store.set(update, forKey: name)
      if hasFailed { _ = CodePush() }
    }
${START_OF_SCRIPT}`;

/** As long as it only names its base class, ours can take its place. */
const EMPTY_SCENE = /class SceneDelegate: ExpoAppSceneDelegate \{\s*\/\/.*\s*\}\s*$/;

/** What the iOS project needs and Expo's configuration has no word for. */
export const withIosProject = (config: ExpoConfig) =>
  withFinalizedMod(config, [
    'ios',
    (project) => {
      const {projectRoot, platformProjectRoot} = project.modRequest;
      const file = IOSConfig.Paths.getPBXProjectPath(projectRoot);
      // Without a team the push plugin writes the word "undefined" for one, and Xcode then offers no choice of a real one.
      writeFileSync(
        file,
        readFileSync(file, 'utf8').replace(/^\s*(DevelopmentTeam|DEVELOPMENT_TEAM) = undefined;\n/gm, ''),
      );
      const delegate = IOSConfig.Paths.getAppDelegateFilePath(projectRoot);
      const source = readFileSync(delegate, 'utf8');
      if (!source.includes(START_OF_SCRIPT)) throw new Error('The iOS project starts its script in another way.');
      writeFileSync(delegate, source.replace(START_OF_SCRIPT, UPDATE_TAKEN_BACK));
      const scene = path.join(delegate, '../SceneDelegate.swift');
      if (!EMPTY_SCENE.test(readFileSync(scene, 'utf8'))) throw new Error('The iOS project has a scene of its own.');
      copyFileSync(path.join(projectRoot, 'modules/this-app/ios/SceneDelegate.swift'), scene);
      // Android keeps the map of a release by itself.
      appendFileSync(path.join(platformProjectRoot, '.xcode.env'), SOURCE_MAP);
      return project;
    },
  ]);
