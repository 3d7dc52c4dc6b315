import {appendFileSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import type {ExpoConfig} from 'expo/config';
import {IOSConfig, withFinalizedMod} from 'expo/config-plugins';

/** Beside the project and not among Xcode's products, where React Native's script deletes its own by the same name. */
const SOURCE_MAP = '\nexport SOURCEMAP_FILE="$PODS_ROOT/../main.jsbundle.map"\n';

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
      // Android keeps the map of a release by itself.
      appendFileSync(path.join(platformProjectRoot, '.xcode.env'), SOURCE_MAP);
      return project;
    },
  ]);
