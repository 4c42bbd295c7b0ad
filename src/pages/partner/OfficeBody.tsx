import { type ReactNode } from 'react';

import { LoadedView } from '#/components/LoadedView';

import { type OfficeState } from './office';
import { SignedOut } from './SignedOut';

interface OfficeBodyProps {
  state: OfficeState;
  onSignIn: () => unknown;
  onRefresh: () => unknown;
  /** The agency's figures. */
  children: ReactNode;
}

/** What a page shows below its title: the agency's figures, why there are none, or the way to sign in. */
export function OfficeBody({ state, onSignIn, onRefresh, children }: OfficeBodyProps) {
  const { isReady, isLogin, service_agency, failure } = state;
  if (isReady && !isLogin) return <SignedOut onSignIn={onSignIn} />;
  return (
    <LoadedView state={{ data: isReady ? service_agency : null, failure }} onRetry={onRefresh}>
      {() => children}
    </LoadedView>
  );
}
