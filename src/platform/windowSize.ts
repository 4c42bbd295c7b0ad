import { Dimensions } from 'react-native';

import { type WindowSize } from './types';

export const windowSize: WindowSize = () => Dimensions.get('window');
