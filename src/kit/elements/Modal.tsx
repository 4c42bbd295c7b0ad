import { NavigationContext } from '@react-navigation/native';
import {
  type Context,
  createContext,
  createElement,
  Fragment,
  type ReactNode,
  use,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { useCover } from '#/kit/cover';
import { type LayerHandle, Layers, LayerStack } from '#/kit/layers';
import { usePresence } from '#/kit/motion';
import { webProps } from '#/kit/webProps';
import { backKey } from '#/platform/backKey';

import { type Handler, valueEvent, type ValueEvent } from './events';
import { KeyboardAvoidingView } from './KeyboardAvoidingView';
import { PressArea } from './PressArea';

interface Shared {
  /** Shown while true; the modal never closes itself. */
  value: unknown;
  /** Dims what lies behind and takes its touches. */
  mask?: boolean;
  /** Places the content: centred by default, at the bottom with `justifyContent: "flex-end"`. */
  rootStyle?: StyleProp<ViewStyle>;
  /** Lifts the content by the keyboard's height. */
  appendKeyboardHeight?: boolean;
  /** Its name for screen readers. */
  accessibilityLabel?: string;
  children?: ReactNode;
}
interface Closable {
  maskClosable: boolean;
  /** The user wants it closed, by a tap on the mask or by the back key; the page's flag decides. */
  onValueChange: Handler<ValueEvent<false>>;
}
interface NotClosable {
  maskClosable?: false;
  onValueChange?: undefined;
}
export type ModalProps = Shared & (Closable | NotClosable);

const ScreenLayers = createContext<Layers | null>(null);
/** For a screen whose modals cover more than the screen itself: whoever provides the layers renders them. */
export const ModalLayers = ScreenLayers.Provider;

type Carrier = (node: ReactNode) => ReactNode;
const carriers: Carrier[] = [];
/** A modal is rendered elsewhere than where it is written. Such a context holds in it all the same. */
export function carryIntoModals<Value>(context: Context<Value>): void {
  carriers.push((node) => createElement(context, { value: use(context) }, node));
}
carryIntoModals(NavigationContext);

/** Once around the content of a screen: its modals are rendered over all of it, later ones above earlier ones. */
export function ModalHost({ children }: { children?: ReactNode }) {
  const [layers] = useState(() => new Layers());
  return (
    <ScreenLayers.Provider value={layers}>
      {children}
      <LayerStack layers={layers} />
    </ScreenLayers.Provider>
  );
}

/** Covers the whole screen that holds it, title bar included. The content is made anew at each opening. */
export function Modal(props: ModalProps) {
  const { value, maskClosable = false, onValueChange } = props;
  const isShown = Boolean(value);
  const { progress, isRendered } = usePresence(isShown);

  const navigation = useContext(NavigationContext);
  const ask = () => void onValueChange?.(valueEvent(false));
  const latestAsk = useRef(ask);
  useLayoutEffect(() => {
    latestAsk.current = ask;
  });
  useEffect(() => {
    if (!isShown || !maskClosable) return;
    return backKey.onPress(() => {
      // A page that another one covers gets no keys.
      if (navigation && !navigation.isFocused()) return false;
      latestAsk.current();
      return true;
    });
  }, [isShown, maskClosable, navigation]);

  // What the page showed last is still to be seen while the modal leaves.
  const last = useRef({ opening: 0, isShown: false, children: props.children });
  if (isShown && !last.current.isShown) last.current.opening++;
  last.current.isShown = isShown;
  if (isShown) last.current.children = props.children;

  const overlay = isRendered && (
    <Overlay {...props} isShown={isShown} progress={progress} onMask={maskClosable ? ask : undefined}>
      {/* The overlay itself stays when it opens again while it leaves: another one would stop its motion. */}
      <Fragment key={last.current.opening}>{last.current.children}</Fragment>
    </Overlay>
  );
  return useScreenLayer(overlay);
}

/** Hands the node to the screen's layers. Returns it, to be rendered in place, where no screen holds the caller. */
function useScreenLayer(content: ReactNode): ReactNode {
  const layers = useContext(ScreenLayers);
  const node = content && carriers.reduce<ReactNode>((inner, carry) => carry(inner), content);
  const layer = useRef<LayerHandle>(undefined);
  useLayoutEffect(() => {
    // The place among the layers is that of the first render, not of the first opening.
    layer.current = layers?.show(null);
    return () => layer.current?.destroy();
  }, [layers]);
  useLayoutEffect(() => layer.current?.update(node));
  return layers ? null : node;
}

interface OverlayProps extends Shared {
  isShown: boolean;
  progress: Animated.Value;
  onMask?: () => void;
}

function Overlay({
  isShown,
  progress,
  mask = true,
  onMask,
  rootStyle,
  appendKeyboardHeight,
  accessibilityLabel,
  children,
}: OverlayProps) {
  const layer = useCover(isShown && mask);
  const { height } = useWindowDimensions();
  const isSheet = StyleSheet.flatten(rootStyle)?.justifyContent === 'flex-end';
  // In screen units: a phone's own animations know no percents.
  const rise = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  const entrance = isSheet ? { transform: [{ translateY: rise }] } : { opacity: progress };
  return (
    <View
      ref={layer}
      role={mask ? 'dialog' : undefined}
      accessibilityLabel={accessibilityLabel}
      style={styles.layer}
      pointerEvents={isShown ? 'box-none' : 'none'}
      {...webProps({ inert: !isShown })}
    >
      {mask && (
        <Animated.View style={[styles.fill, { opacity: progress }]}>
          <PressArea isControl={false} style={styles.mask} onPress={onMask} />
        </Animated.View>
      )}
      <KeyboardAvoidingView
        style={styles.fill}
        pointerEvents="box-none"
        isEnabled={Boolean(appendKeyboardHeight)}
      >
        <Animated.View style={[styles.root, rootStyle, entrance]} pointerEvents="box-none">
          {children}
        </Animated.View>
      </KeyboardAvoidingView>
    </View>
  );
}

const fill: ViewStyle = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 };
const styles = StyleSheet.create({
  fill,
  layer: { ...fill, zIndex: 1000, overflow: 'hidden' },
  mask: { flex: 1, backgroundColor: '#00000080' },
  root: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
