import { PageFrame, PillButton } from '#/components';
import { ClipPlayer } from '#/components/ClipPlayer';
import { LongWait } from '#/components/LongWait';
import { pageKey } from '#/config/pages';
import { NativeButton, PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { GONE } from '../findVideo';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

/** What a shared link shows, also to those who have neither app nor account. */
export default createPage({
  pageKey: pageKey('video_share'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { video, failure }, s, t, bind }) => (
    <PageFrame
      theme="dark"
      backgroundColor="#000000"
      foot={
        <NativeButton style={s.download} onClick={bind('View7:onClick:func3:')}>
          <PivoracImage src="download" style={s.downloadIcon} />
          <Text style={s.downloadText}>{t('下载DrowselAPP')}</Text>
        </NativeButton>
      }
    >
      <View style={s.page}>
        {!video && !failure && <LongWait />}
        {video && <ClipPlayer source={video.data.url} poster={video.data.poster} style={s.picture} />}
        {!!failure && !video && <Text style={s.failure}>{t(failure)}</Text>}
        {!!failure && !video && failure !== GONE && (
          <PillButton
            text={t('刷新')}
            width={100}
            height={32}
            style={s.retry}
            onClick={bind('View8:onClick:onShow:')}
          />
        )}
      </View>
    </PageFrame>
  ),
});
