import {DeviceInfo} from '@/core/basics/deviceInfo';
import {copyMedia, endingOf} from '@/core/chat/chatMedia';
import type {OpenChat} from '@/core/chat/chatRow';
import {joinAddress} from '@/core/network/addresses';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';
import {uploadPart, widestUpload} from '@/domain/pictures/compressImage';
import type {Picture} from '@/platform/media/pictures.types';
import {resizePicture} from '@/platform/media/resizePicture';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';

const SCALED_QUALITY = 0.8;

/** Copies a picture into the chat folder, no wider than it need be. Nothing when it cannot be read. */
export async function keepPicture({path, name, width}: Picture) {
  // Phones hand over what they have: photos of the best quality, long animations, and HEIC, which not every phone can
  // show. Only a PNG is as well left alone, since what it has transparent would turn black.
  const isRewritten = DeviceInfo.deviceOS === 'ios' || width > widestUpload() || !/\.png$/i.test(name);
  const resizing = {width: widestUpload(), quality: SCALED_QUALITY};
  const scaled = isRewritten ? await resizePicture(path, resizing).catch(reportError) : undefined;
  return scaled ? copyMedia('image', scaled) : copyMedia('image', path, name);
}

/** The data URI that travels in the place of the picture kept at `keptPath`. Rejects when the file is no picture. */
export async function makeThumbnail(address: string, keptPath: string) {
  const small = await resizePicture(address, {width: DeviceInfo.deviceWidth / 4, quality: SCALED_QUALITY});
  const copy = `${keptPath}.thumbnail`;
  await files.copy(small, copy);
  const base64 = await files.readBase64(copy).finally(() => files.remove(copy));
  return `data:image/${endingOf(keptPath)};base64,${base64}`;
}

/** Gives the picture's address, null when the platform refuses the picture, and nothing when it is out of reach. */
export const uploadMsgImage =
  (chat: OpenChat, part: Blob): AppThunk<Promise<string | null | undefined>> =>
  (dispatch, getState) =>
    new Promise((resolve) =>
      dispatch(
        callApi<string[] | null>({
          api: joinAddress(getState().app.TransactionApi, API_PATHS.API_UPLOAD_CHAT_IMAGE),
          isFormData: true,
          body: {files: part, GroupId: (chat.isMuc && chat.groupId) || 0},
          loading: false,
          success: (addresses) => resolve((Array.isArray(addresses) && addresses[0]) || null),
          failCatch: (failure) => resolve(typeof failure === 'string' ? undefined : null),
          done: () => resolve(undefined),
        }),
      ),
    );

export const chatPicturePart = (path: string) => uploadPart(path, `${Date.now()}.${endingOf(path)}`);
