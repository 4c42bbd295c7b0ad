import { MainButton, PageFrame, PictureStrip } from '#/components';
import { pageKey } from '#/config/pages';
import { NativeInput, NativeTextarea, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { MAX_PICTURES, workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('feedback'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { formData }, s, t, bind }) => (
    <PageFrame
      title={t('帮助与反馈')}
      foot={
        <MainButton
          text={t('发送')}
          look={formData.content && formData.mobile ? 'strong' : 'pale'}
          onClick={bind('NativeButton1:onClick:func3:')}
        />
      }
    >
      <ScrollView style={s.page} contentStyle={s.content}>
        <View style={s.card}>
          <NativeTextarea
            value={formData.content}
            rows={6}
            maxLength={400}
            placeholder={t(
              '请描述您的问题或意见，以便我们尽快为您处理，我们会仔细阅读您的反馈，并尽早给您回复',
            )}
            style={s.text}
            onChange={bind('NativeTextarea1:onChange:func5:')}
          />
        </View>
        <View style={s.card}>
          <Text style={s.label}>{t('最多添加三张图片（选填）')}</Text>
          <PictureStrip
            pictures={formData.images}
            limit={MAX_PICTURES}
            provider="default"
            onAdd={bind('PivoraUploadContainer1:input:func1:')}
            onRemove={bind('View9:onClick:func2:')}
          />
        </View>
        <View style={s.card}>
          <Text style={s.label}>{t('您的联系方式')}</Text>
          <NativeInput
            value={formData.mobile}
            type="number"
            placeholder={t('请输入您的手机号码')}
            style={s.mobile}
            onChange={bind('NativeInput1:onChange:func6:')}
          />
        </View>
      </ScrollView>
    </PageFrame>
  ),
});
