import { type ReactNode } from 'react';

import { type DataState } from '#/runtime/dataLoad';

import { FailureView } from './EmptyView';
import { LongWait } from './LongWait';

export interface LoadedViewProps<Data> {
  state: DataState<Data>;
  onRetry: () => unknown;
  children: (data: Data) => ReactNode;
}

/** What a page shows of its data; before they are there, why that is so. */
export function LoadedView<Data>({ state: { data, failure }, onRetry, children }: LoadedViewProps<Data>) {
  if (data) return children(data);
  if (failure) return <FailureView failure={failure} onRetry={onRetry} />;
  return <LongWait />;
}
