import {readBuildSettings} from '../../../tools/buildSettings';

export const {appRecord, settings} = readBuildSettings({API_HOST: 'https://config.test'});
