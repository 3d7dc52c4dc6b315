import {Asset, requestPermissionsAsync} from 'expo-media-library';
import {Platform} from 'react-native';
import {permissions} from '../device/permissions';
import {files} from '../storage/files';
import type {Album} from './album.types';

/** iOS has a right to add pictures that lets the app see none. */
const askToAdd = () => (Platform.OS === 'ios' ? requestPermissionsAsync(true) : permissions.request('storage'));

export const album: Album = {
  async save(path) {
    await askToAdd();
    await Asset.create(files.url(path));
  },
};
