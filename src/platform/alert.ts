import { Alert } from 'react-native';

import { confirmButton } from './alertButtons';
import { type AlertApi } from './types';

export const alert: AlertApi = {
  show: (title, message, buttons = [confirmButton], options) => Alert.alert(title, message, buttons, options),
};
