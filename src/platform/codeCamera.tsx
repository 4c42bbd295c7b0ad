import { CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';

import { type CodeCameraProps } from './types';

export function CodeCamera({ kinds, isTorchOn, onCode, onTrouble }: CodeCameraProps) {
  return (
    <CameraView
      style={StyleSheet.absoluteFill}
      enableTorch={isTorchOn}
      barcodeScannerSettings={{ barcodeTypes: [...kinds] }}
      onBarcodeScanned={onCode}
      onMountError={() => onTrouble('camera')}
    />
  );
}
