import type {QrCameraProps} from '../QrCamera.types';

export const QrCamera = jest.fn((_: QrCameraProps) => null);
