import {joinAddress} from '@/core/network/addresses';
import {type ImageAddress, packImage} from './packImages';

/** The number of a built-in avatar, or the stored path of an uploaded one. */
export type Avatar = number | string | null | undefined;

const LAST_AVATAR = 41;

const DIGITS = /^\d+$/;

const isGiven = (avatar: Avatar): avatar is number | string => avatar !== undefined && avatar !== null && avatar !== '';

function addressOf(avatar: number | string): ImageAddress | undefined {
  const text = String(avatar);
  return DIGITS.test(text) ? packImage('avatar', `${text}.jpg`) : {uri: joinAddress(AvatarSource.imageHost, text)};
}

function getAvatar(avatar: Avatar) {
  if (!isGiven(avatar)) return undefined;
  return addressOf(Number(avatar) > LAST_AVATAR ? 0 : avatar);
}

export const AvatarSource = {
  /** The base address of uploaded pictures. Start-up sets it when the configuration arrives. */
  imageHost: '',

  getAvatar,

  /** A user's picture: the uploaded one if there is one, else the built-in one. */
  showAvatar: (avatarId: Avatar, avatarImg?: Avatar) =>
    isGiven(avatarImg) ? addressOf(avatarImg) : getAvatar(avatarId),
};
