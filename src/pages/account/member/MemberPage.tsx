import { type ReactNode } from 'react';

import { OfflineView, PageFrame, type PageFrameProps } from '#/components';
import { LongWait } from '#/components/LongWait';
import { ScrollView } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type Member } from '#/records';

import { type MemberState } from './actions';

interface MemberPageProps extends Pick<PageFrameProps, 'title' | 'backgroundColor' | 'foot'> {
  state: MemberState;
  onRetry: () => unknown;
  children: (member: Member) => ReactNode;
}

/** A page that can show something once it knows the member. */
export function MemberPage({ state: { member }, onRetry, children, ...frame }: MemberPageProps) {
  const { pm } = useResizeContext();
  return (
    <PageFrame {...frame}>
      <ScrollView contentStyle={{ flexGrow: 1, paddingVertical: pm(12) }}>
        {member === undefined && <OfflineView onRefresh={onRetry} />}
        {member === null && <LongWait />}
        {member && children(member)}
      </ScrollView>
    </PageFrame>
  );
}
