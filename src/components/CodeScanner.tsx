import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { Text, View } from '#/kit/elements';
import { CodeCamera } from '#/platform/codeCamera';
import { imagePicker } from '#/platform/imagePicker';
import {
  type CameraTrouble,
  type CodeCameraProps,
  type PermissionStatus,
  type ScannedCode,
} from '#/platform/types';
import { OFFLINE } from '#/services/api';
import { useCtrans } from '#/services/translations';

const troubles: Record<CameraTrouble, string> = { camera: '相机无法使用', reader: OFFLINE };

/** Asks for the camera once, when the page shows; "undetermined" until the user has answered. */
export function useCameraPermission(): PermissionStatus {
  const [permission, setPermission] = useState<PermissionStatus>('undetermined');
  useEffect(() => {
    imagePicker.cameraPermission.request().then(setPermission, (error: unknown) => {
      console.error('useCameraPermission', error);
      setPermission('denied');
    });
  }, []);
  return permission;
}

export interface CodeScannerProps extends Pick<CodeCameraProps, 'kinds'> {
  isTorchOn?: boolean;
  /** Called once, for the first code. */
  onCode: (code: ScannedCode) => void;
  /** What lies over the picture. */
  children?: ReactNode;
}

/** Fills its parent with what the camera sees until it has read a code. Needs the permission. */
export function CodeScanner({ kinds, isTorchOn = false, onCode, children }: CodeScannerProps) {
  const { t } = useCtrans();
  // Several codes can arrive before the camera hears that it is to stop.
  const hasRead = useRef(false);
  const [isReading, setReading] = useState(true);
  const [trouble, setTrouble] = useState<CameraTrouble | null>(null);

  function read(code: ScannedCode): void {
    if (hasRead.current) return;
    hasRead.current = true;
    setReading(false);
    onCode(code);
  }

  return (
    <View style={styles.scanner}>
      <CodeCamera
        kinds={kinds}
        isTorchOn={isTorchOn}
        onCode={isReading ? read : undefined}
        onTrouble={setTrouble}
      />
      {!!trouble && <Text style={styles.trouble}>{t(troubles[trouble])}</Text>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  scanner: { flex: 1, backgroundColor: '#000000', justifyContent: 'center' },
  trouble: {
    alignSelf: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    color: '#FFFFFF',
  },
});
