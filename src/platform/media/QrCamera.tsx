import {CameraView} from 'expo-camera';
import {useEffect, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {reportError} from '../services/crashReports';
import type {QrCameraProps} from './QrCamera.types';

/** Fills its parent with the back camera's picture. Without a camera, or the right to use it, it shows nothing. */
export function QrCamera({onRead, isPaused}: QrCameraProps) {
  const camera = useRef<CameraView>(null);
  useEffect(() => {
    if (isPaused) camera.current?.pausePreview().catch(reportError);
  }, [isPaused]);

  return (
    <CameraView
      ref={camera}
      facing="back"
      mute
      barcodeScannerSettings={{barcodeTypes: ['qr']}}
      onBarcodeScanned={isPaused ? undefined : ({data}) => onRead(data)}
      style={StyleSheet.absoluteFill}
    />
  );
}
