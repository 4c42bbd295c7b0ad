/*
 * Collects facts about the build and the device as labelled values and hands the function that
 * reads them to Blocks. The mode is written in red while old pages are still mixed in, and the
 * base configuration lists six chosen fields instead of the whole object.
 */
import { appConfigBase, asyncGetRootUrl } from '#/config/app';
import { getScreenInfo } from '#/kit/formatters';
import { getReleaseInfo, getSystemInfoSync } from '#/services/stored';

import { Blocks } from './parts';

function readFacts() {
  const { pivoraOnly, rootUrl, baseUrl, tabbarEnable, tabbar, qstoreState } = appConfigBase;
  return [
    {
      label: '模式: ',
      value: pivoraOnly
        ? 'Pivora 高性能模式'
        : '当前 App 属于 Pivora 和旧版页面混合模式，可以删除旧版页面或者在项目设置中开启只保留 Pivora 页面',
      color: pivoraOnly ? undefined : 'red',
    },
    { label: '根链接: ', value: asyncGetRootUrl() },
    { label: '版本信息: ', value: getReleaseInfo() },
    { label: '屏幕信息: ', value: getScreenInfo() },
    { label: '系统信息: ', value: getSystemInfoSync() },
    { label: '基础配置: ', value: { pivoraOnly, rootUrl, baseUrl, tabbarEnable, tabbar, qstoreState } },
  ];
}

/** Facts about the build, the screen and the phone. */
export const QconsoleAbout = () => <Blocks read={readFacts} />;
