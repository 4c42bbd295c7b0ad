import { type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { type Handler } from './events';

export interface SwiperProps<Item> {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  index?: number;
  /** Turns by itself every so many milliseconds. */
  autoplay?: number;
  loop?: boolean;
  showPagination?: boolean;
  style?: StyleProp<ViewStyle>;
  /** A new page has come to rest, by finger or by itself. */
  onChange?: Handler<{ detail: { current: number } }>;
}

export function Swiper<Item>({ data, renderItem, index = 0, style }: SwiperProps<Item>) {
  return <View style={style}>{data[index] !== undefined && renderItem(data[index], index)}</View>;
}
