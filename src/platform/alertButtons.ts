import { type AlertButton } from './types';

/** The button of an alert that names none. */
export const confirmButton: AlertButton = { text: '确定' };
