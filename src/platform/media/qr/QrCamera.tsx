import {CameraView} from 'expo-camera';
import {useEffect, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {reportError} from '../../services/crashReports';
import type {QrCameraProps} from './QrCamera.types';

/** Fills its parent with the back camera's picture. Without a camera, or the right to use it, it shows nothing. */
export function QrCamera({onRead, isPaused}: QrCameraProps) {
  const camera = useRef<CameraView>(null);
  const wasPaused = useRef(false);
  useEffect(() => {
    if (isPaused === wasPaused.current) return;
    wasPaused.current = isPaused;
    // Only after a pause: Android starts the camera anew to resume it.
    camera.current?.[isPaused ? 'pausePreview' : 'resumePreview']().catch(reportError);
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
