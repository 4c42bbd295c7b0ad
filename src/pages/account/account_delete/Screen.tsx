/*
 * Explains what deleting the account means, asks for a reason and offers the button that files the
 * request. The text field is bound to the value in the state, which func3 later sends as the
 * remark.
 */
import { MainButton, PageFrame, TextField } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('account_delete'),
  createStyles,
  workflowStoreOptionsFactory,
  // The button is the frame's foot, outside the ScrollView, so it doesn't scroll away with the
  // long text. It is not disabled while the field is empty, because the action itself answers that
  // case with a message.
  render: ({ state, s, t, bind }) => (
    <PageFrame
      title={t('账号注销')}
      foot={<MainButton text={t('确认注销')} onClick={bind('View11:onClick:func3:')} />}
    >
      <ScrollView style={s.page} contentStyle={s.content}>
        <Text style={s.text}>
          {t(
            '很遗憾，KestrinoAPP无法继续为您服务，感谢您一直以来的陪伴。注销账号前，我们需要您对以下信息进行确认，以保证账户注销后不会影响您在Kestrino服务的其他事物。',
          )}
        </Text>
        <View style={s.points}>
          <Text style={s.point}>{t('1、注销后KestrinoAPP将不再记录您的喂食数据')}</Text>
          <Text style={s.point}>
            {t('2、注销后Kestrino后台将不会有您账号的信息，您无法通过APP获取您的历史数据')}
          </Text>
        </View>
        <Text style={[s.text, s.closing]}>
          {t(
            '注销成功后，您将无法通过该账户登录APP，若需要重新使用，请联系项目点负责人进行后台账户录入。  我们将会在您申请后的3个工作日内给予处理。',
          )}
        </Text>
        <Text style={s.label}>{t('注销说明')}</Text>
        <TextField
          value={state.value}
          placeholder={t('请输入注销说明')}
          containerStyle={s.field}
          valueInputStyle={s.input}
          onChange={bind('LumappCloud1:input::value')}
        />
      </ScrollView>
    </PageFrame>
  ),
});
