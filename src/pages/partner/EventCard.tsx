import { type ReactNode } from 'react';

import { colors } from '#/kit/colors';
import { PivoracImage, ShadowView, type TapEvent, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type PartnerEvent } from '#/records';
import { useCtrans } from '#/services/translations';

export interface EventCardProps {
  event: PartnerEvent | null;
  onClick?: (event?: TapEvent) => unknown;
  /** Under the event's name. */
  children: ReactNode;
  /** Over the card's whole width. */
  foot?: ReactNode;
}

/** An event among others, with its picture. */
export function EventCard({ event, onClick, children, foot }: EventCardProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <ShadowView>
      <View
        onClick={onClick}
        style={{ gap: pm(12), padding: pm(12), borderRadius: pm(10), backgroundColor: colors.card }}
      >
        <View style={{ flexDirection: 'row', gap: pm(12) }}>
          <PivoracImage
            src={event?.data.image}
            fop="e,150,150"
            style={{ width: pm(70), height: pm(70), borderRadius: pm(8) }}
          />
          <View style={{ flex: 1, justifyContent: 'space-between', gap: pm(4) }}>
            <Text style={{ color: colors.text, fontSize: pm(14), fontWeight: '600' }}>
              {t(event?.data.name ?? '')}
            </Text>
            {children}
          </View>
        </View>
        {foot}
      </View>
    </ShadowView>
  );
}
