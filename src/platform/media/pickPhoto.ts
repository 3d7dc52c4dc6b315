import {launchImageLibraryAsync} from 'expo-image-picker';

/** Lets the user choose a picture of the album and gives its address; undefined when they choose none. */
export async function pickPhoto(): Promise<string | undefined> {
  const {assets} = await launchImageLibraryAsync({mediaTypes: 'images'});
  return assets?.[0]?.uri;
}
