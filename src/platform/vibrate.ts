import { Vibration } from 'react-native';

/** The short buzz with which the phone answers a touch. */
export const vibrate = () => Vibration.vibrate(100);
