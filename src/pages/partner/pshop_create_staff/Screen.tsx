/*
 * Draws the form that adds a staff member by phone number and verification code. The fields show
 * the store's state and send each change to an action. Confirming in the code line and pressing
 * the main button both run `func5`, so neither way skips a check.
 */
import { CodeLine, FieldLine, MainButton, PageFrame, StatusBarSpacer } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { ScrollView, Text } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

/**
 * The content is a centred column 300 units wide; the margins of the hint and the two buttons set
 * the gaps down the page.
 */
const createStyles = (pm: Pm) =>
  pageStyles({
    content: { width: pm(300), alignSelf: 'center', paddingVertical: pm(30) },
    heading: { color: colors.text, fontSize: pm(22), fontWeight: 'bold' },
    hint: { marginTop: pm(8), marginBottom: pm(24), color: colors.caption, fontSize: pm(12) },
    add: { marginTop: pm(40) },
    back: { marginTop: pm(12) },
  });

export default createPage({
  pageKey: pageKey('pshop_create_staff'),
  createStyles,
  workflowStoreOptionsFactory,
  // The whole state is passed as `resend`, so a change to the fields of `CodeFormState` can reach
  // `CodeLine` as well as the inputs. The quiet button only goes back and adds nobody.
  render: ({ state, s, t, bind }) => (
    <PageFrame backgroundColor={colors.card}>
      <StatusBarSpacer />
      <ScrollView contentStyle={s.content}>
        <Text style={s.heading}>{t('添加员工')}</Text>
        <Text style={s.hint}>{t('未注册的手机号将自动创建Kestrino账户')}</Text>
        <FieldLine
          value={state.username}
          type="number"
          placeholder={t('请输入手机号')}
          onChange={bind('NativeInput1:onChange:func3:')}
        />
        <CodeLine
          value={state.code}
          resend={state}
          onChange={bind('NativeInput2:onChange:func4:')}
          onSend={bind('View7:onClick:func1:')}
          onConfirm={bind('View6:onClick:func5:')}
        />
        <MainButton text={t('确认添加')} style={s.add} onClick={bind('View6:onClick:func5:')} />
        <MainButton
          text={t('返回上一页')}
          look="quiet"
          style={s.back}
          onClick={bind('View9:onClick:func7:')}
        />
      </ScrollView>
    </PageFrame>
  ),
});
