/*
 * Shows one material: its name and summary, then a fold-out list of its files. LoadedView hands
 * the loaded record to the function inside it, and the controls reach the actions through bind. A
 * file's open control sends the file's url as event data, which is all that the opener gets to
 * know about the file.
 */
import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { FoldOut } from '../FoldOut';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('filedetail'),
  createStyles,
  workflowStoreOptionsFactory,
  // The title stands outside LoadedView and is drawn before the record is there, hence the
  // optional chaining and the '' fallback. An empty summary is shown as 无, and a record without
  // files gives an empty fold-out.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t(state.data?.data._type_display ?? '')}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ data: { name, summary, files } }) => (
          <ScrollView style={s.body} contentStyle={s.content}>
            <SettingsCard>
              <MenuRow label={t('名称')} value={t(name)} arrow={false} />
              <MenuRow label={t('简介')} value={t(summary || '无')} arrow={false} />
            </SettingsCard>
            <FoldOut
              title={t('文件列表')}
              isOpen={state.showintroduce}
              onToggle={bind('View14:onClick:func3:')}
            >
              {files?.map((file) => (
                <View key={file.id} style={s.file}>
                  <Text style={s.name}>{t(file.data.name)}</Text>
                  <View
                    style={s.open}
                    accessibilityLabel={`${t('打开')} ${t(file.data.name)}`}
                    onClick={bind('View13:onClick:func2:', { eventData: file.data.url })}
                  >
                    <PivoracImage src="open-file" style={s.icon} />
                  </View>
                </View>
              ))}
            </FoldOut>
          </ScrollView>
        )}
      </LoadedView>
    </PageFrame>
  ),
});
