/*
 * Lays out a scrolling page with a bold heading, the caller's fields and one centred button below
 * them. It holds no form state: the fields come in as children, and a tap on the button goes back
 * through onSubmit.
 */
import { type ReactNode } from 'react';

import { PageFrame, PillButton } from '#/components';
import { type Handler, ScrollView, type TapEvent, Text, View } from '#/kit/elements';
import { colors } from '#/kit/colors';
import { useResizeContext } from '#/kit/resize';

export interface AccountFormProps {
  heading: string;
  submitText: string;
  /** Only a look: the action says what is missing. */
  isReady?: boolean;
  /**
   * Passed on in the pale look too, so the handler has to check the input itself.
   */
  onSubmit?: Handler<TapEvent>;
  /** Lines of the form. */
  children?: ReactNode;
}

/** A white page that asks for numbers, codes or passwords. */
export function AccountForm({ heading, submitText, isReady = true, onSubmit, children }: AccountFormProps) {
  // Sizes in the styles go through pm, but PillButton is given plain numbers.
  const { pm } = useResizeContext();
  return (
    <PageFrame title="" backgroundColor={colors.card}>
      <ScrollView contentStyle={{ width: pm(269), alignSelf: 'center', paddingVertical: pm(24) }}>
        <Text
          accessibilityRole="header"
          style={{ marginBottom: pm(26), color: colors.text, fontSize: pm(22), fontWeight: 'bold' }}
        >
          {heading}
        </Text>
        {children}
        <View style={{ marginTop: pm(40), alignSelf: 'center' }}>
          <PillButton
            text={submitText}
            width={213}
            height={40}
            look={isReady ? 'strong' : 'pale'}
            onClick={onSubmit}
          />
        </View>
      </ScrollView>
    </PageFrame>
  );
}
