/*
 * Frames a page about one device and picks its content from `state.device`: a device is handed to
 * `children`, undefined brings the view that offers a retry, and null leaves the scroll area
 * empty.
 */
import { type ReactNode } from 'react';

import { NoDeviceView, PageFrame, type PageFrameProps } from '#/components';
import { ScrollView } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type Device } from '#/records';

import { type DeviceState } from './actions';

interface DevicePageProps extends Pick<PageFrameProps, 'title' | 'right' | 'barColor'> {
  state: DeviceState;
  onRetry: () => unknown;
  /**
   * Called only with a device present, so what it renders needs no check for null of its own.
   */
  children: (device: Device) => ReactNode;
  /** Below what scrolls, once the device is known. */
  foot?: ReactNode;
}

/** A page that can show something once it knows its device. */
export function DevicePage({ state: { device }, onRetry, children, foot, ...frame }: DevicePageProps) {
  const { pm } = useResizeContext();
  return (
    <PageFrame {...frame}>
      <ScrollView contentStyle={{ flexGrow: 1, gap: pm(12), paddingVertical: pm(12) }}>
        {device ? children(device) : device === undefined && <NoDeviceView onRefresh={onRetry} />}
      </ScrollView>
      {!!device && foot}
    </PageFrame>
  );
}
