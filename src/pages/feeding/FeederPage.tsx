import { type ReactNode } from 'react';

import { NoDeviceView, PageFrame, type PageFrameProps } from '#/components';

import { type FeederState } from './feeder';

interface FeederPageProps extends PageFrameProps {
  state: FeederState;
  onRetry: () => unknown;
  /** Sheets, and what else needs no feeder. */
  sheets?: ReactNode;
}

/** Shows its content once the feeder has been loaded, and a way to try again when it could not be. */
export const FeederPage = ({ state, onRetry, sheets, children, ...frame }: FeederPageProps) => (
  <PageFrame {...frame}>
    {state.device_member
      ? children
      : state.device_member === undefined && <NoDeviceView onRefresh={onRetry} />}
    {sheets}
  </PageFrame>
);
