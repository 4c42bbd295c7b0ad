import { type ReactNode } from 'react';

import { PageFrame } from '#/components';
import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

const titles = ['第一步', '第二步', '第三步', '第四步'];

export interface StepPageProps {
  /** From 1 on. */
  step: number;
  heading: string;
  hint?: string;
  children?: ReactNode;
  /** Stays at the lower edge. */
  footer?: ReactNode;
}

/** One step on a feeder's way into the home network. */
export function StepPage({ step, heading, hint, children, footer }: StepPageProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <PageFrame
      title={t(titles[step - 1]!)}
      backgroundColor={colors.card}
      foot={footer && <View key={step}>{footer}</View>}
    >
      <View style={{ flexDirection: 'row', justifyContent: 'space-evenly', height: pm(4) }}>
        {titles.map((title, index) => (
          <View
            key={title}
            style={{
              width: pm(77),
              borderRadius: pm(2),
              backgroundColor: index < step ? colors.yellow : colors.hairline,
            }}
          />
        ))}
      </View>
      <ScrollView
        style={{ flex: 1 }}
        contentStyle={{ flexGrow: 1, paddingHorizontal: pm(20), paddingVertical: pm(20) }}
      >
        <Text style={{ color: colors.text, fontSize: pm(20), fontWeight: '600', lineHeight: pm(28) }}>
          {heading}
        </Text>
        {!!hint && (
          <Text style={{ marginTop: pm(6), color: colors.caption, fontSize: pm(14), lineHeight: pm(20) }}>
            {hint}
          </Text>
        )}
        {children}
      </ScrollView>
    </PageFrame>
  );
}
