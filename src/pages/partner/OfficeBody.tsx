import { type ReactNode } from 'react';

import { EmptyView } from '#/components';
import { useCtrans } from '#/services/translations';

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
  const { t } = useCtrans();
  if (!state.isReady) return null;
  if (!state.isLogin) return <SignedOut onSignIn={onSignIn} />;
  if (state.service_agency) return children;
  return <EmptyView text={t(state.failure)} buttonText={t('刷新')} onClick={onRefresh} />;
}
