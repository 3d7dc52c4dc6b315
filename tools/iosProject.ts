import {readFileSync, writeFileSync} from 'node:fs';
import type {ExpoConfig} from 'expo/config';
import {IOSConfig, withFinalizedMod} from 'expo/config-plugins';

/** Without a team the push plugin writes the word "undefined" for one, and Xcode then offers no choice of a real one. */
export const withIosProject = (config: ExpoConfig) =>
  withFinalizedMod(config, [
    'ios',
    (project) => {
      const file = IOSConfig.Paths.getPBXProjectPath(project.modRequest.projectRoot);
      writeFileSync(
        file,
        readFileSync(file, 'utf8').replace(/^\s*(DevelopmentTeam|DEVELOPMENT_TEAM) = undefined;\n/gm, ''),
      );
      return project;
    },
  ]);
