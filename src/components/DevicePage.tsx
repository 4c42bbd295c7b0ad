import { type ReactNode } from 'react';

import { ScrollView } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type Device, type DeviceMember } from '#/records';
import { type DeviceState } from '#/runtime/devicePage';

import { NoDeviceView } from './EmptyView';
import { LongWait } from './LongWait';
import { PageFrame, type PageFrameProps } from './PageFrame';

export interface DeviceViewProps {
  state: DeviceState;
  onRetry: () => unknown;
  /** Returns nothing while it still waits for more than the device. */
  children: (device: Device, device_member: DeviceMember) => ReactNode;
}

/** What a page shows of its device; before that, a sign that it loads, or another try. */
export function DeviceView({ state: { device, device_member }, onRetry, children }: DeviceViewProps) {
  if (device === undefined) return <NoDeviceView onRefresh={onRetry} />;
  return (device && device_member && children(device, device_member)) || <LongWait />;
}

export type DevicePageProps = Omit<PageFrameProps, 'children'> & DeviceViewProps;

/** A whole page about a device: cards under one another, and mostly a button at its foot. */
export function DevicePage({ state, onRetry, children, foot, ...frame }: DevicePageProps) {
  const { pm } = useResizeContext();
  return (
    <PageFrame {...frame} foot={state.device && foot}>
      <ScrollView contentStyle={{ flexGrow: 1, gap: pm(12), paddingVertical: pm(12) }}>
        <DeviceView state={state} onRetry={onRetry}>
          {children}
        </DeviceView>
      </ScrollView>
    </PageFrame>
  );
}
