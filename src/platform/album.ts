import {Asset, requestPermissionsAsync} from 'expo-media-library';
import {Platform} from 'react-native';
import type {Album} from './album.types';
import {files} from './files';
import {permissions} from './permissions';

/** iOS has a right to add pictures that lets the app see none. */
const askToAdd = () => (Platform.OS === 'ios' ? requestPermissionsAsync(true) : permissions.request('storage'));

export const album: Album = {
  async save(path) {
    await askToAdd();
    await Asset.create(files.url(path));
  },
};
