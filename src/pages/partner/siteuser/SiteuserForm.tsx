/*
 * Draws the form in which a mobile number is confirmed by a code, with room for further lines
 * before the button. It keeps no state of its own: values come in through state, and each change
 * or tap goes out through a handler of the page that uses it.
 */
import { type ReactNode } from 'react';

import { FieldLine, type FieldLineProps, MainButton, PageFrame, TextButton } from '#/components';
import { colors } from '#/kit/colors';
import { type Handler, PivoracImage, ScrollView, type TapEvent, type ValueEvent, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { type SiteuserState } from './actions';

interface IconLineProps extends FieldLineProps {
  icon: string;
  placeholder: string;
}

/** A line of the form; its placeholder names it. */
export function IconLine({ icon, placeholder, ...line }: IconLineProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  // The caller's props are spread first, so the translated placeholder and the icon set here win
  // over them. Callers pass the placeholder untranslated.
  return (
    <FieldLine
      {...line}
      placeholder={t(placeholder)}
      before={<PivoracImage src={icon} style={{ width: pm(18), height: pm(18), marginRight: pm(10) }} />}
    />
  );
}

interface SiteuserFormProps {
  /**
   * Title and button text are handed on as they come, without the translation that the
   * placeholders get here.
   */
  title: string;
  submitText: string;
  state: SiteuserState;
  onNumber: Handler<ValueEvent<string>>;
  onCode: Handler<ValueEvent<string>>;
  onSend: Handler<TapEvent>;
  /**
   * The form checks neither number nor code before calling this, so the handler has to.
   */
  onSubmit: Handler<object>;
  /** More lines. */
  children?: ReactNode;
}

/** Asks for a mobile number and the code that it is sent. */
export function SiteuserForm({ title, submitText, state, children, ...on }: SiteuserFormProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  // While a code is being waited for, the button beside the code field shows the time left, such
  // as 42 before the translated text, turns to the caption colour and has no tap handler.
  // Afterwards it offers sending again. The remaining handlers are gathered in on and bound one to
  // a control.
  return (
    <PageFrame title={title} backgroundColor={colors.card}>
      <ScrollView contentStyle={{ width: pm(300), alignSelf: 'center', paddingVertical: pm(16) }}>
        <IconLine
          icon="phone"
          placeholder="请输入手机号"
          type="number"
          value={state.username}
          onChange={on.onNumber}
        />
        <IconLine
          icon="code"
          placeholder="请输入短信验证码"
          type="number"
          value={state.code}
          onChange={on.onCode}
          after={
            <TextButton
              text={state.sending ? `${state.timeout}${t('s后再次发送')}` : t('发送')}
              color={state.sending ? colors.caption : undefined}
              onClick={state.sending ? undefined : on.onSend}
            />
          }
        />
        {children}
        <View style={{ marginTop: pm(40) }}>
          <MainButton text={submitText} onClick={on.onSubmit} />
        </View>
      </ScrollView>
    </PageFrame>
  );
}
