export { type Handler, type TapEvent, type ValueEvent, valueEvent } from './events';
export { NativeButton, View, type ViewProps } from './View';
export { DisplayDate, type DisplayDateProps, Text, type TextProps } from './Text';
export { type Fit, Image, type ImageProps } from './Image';
export {
  PivoracBackgroundView,
  PivoracImage,
  type PivoracImageProps,
  PivoracImageZoom,
} from './PivoracImage';
export { type ScrollEvent, type ScrollHandle, ScrollView, type ScrollViewProps } from './ScrollView';
export { type InputProps, NativeInput, NativeTextarea, type TextareaProps } from './Input';
export {
  PickerView,
  type PickerViewProps,
  type WheelEntry,
  wheelPositions,
  type WheelValue,
} from './PickerView';
export { carryIntoModals, Modal, ModalHost, ModalLayers, type ModalProps } from './Modal';
export { ShadowView, type ShadowViewProps } from './ShadowView';
export { Swiper, type SwiperProps } from './Swiper';
export { ViewFor, type ViewForProps, ViewIf, type ViewIfProps } from './conditions';
export { KeyboardAvoidingView } from './KeyboardAvoidingView';
export { GestureRoot } from './GestureRoot';
export { NativeEventProxy, type NativeEventProxyProps } from './NativeEventProxy';
