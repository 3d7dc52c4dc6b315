import type {SoundPlayer} from '../sound.types';

export const soundPlayer: SoundPlayer = () => jest.fn();
