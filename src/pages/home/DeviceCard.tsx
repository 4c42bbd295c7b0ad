import { LinearGradient } from 'expo-linear-gradient';

import { PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { type DeviceItem, NO_PICTURE, offlineSince, translateLine } from '#/records';

import { type Page } from './styles';

interface CardProps {
  page: Page;
  item: DeviceItem;
}

const modes: Partial<Record<string, { icon?: string; text: string }>> = {
  unset: { text: '未设置' },
  timer: { icon: 'mode-timer-small', text: '定时出粮' },
  buffet: { icon: 'mode-buffet-small', text: '自助餐' },
  manual: { icon: 'mode-manual-small', text: '手动出粮' },
  cat_food: { icon: 'pause-plan', text: '今日暂停' },
};

/** How the camera's last picture shows. */
const pictures: Partial<Record<string, { blurRadius: number; icon: string }>> = {
  off: { blurRadius: 0, icon: 'eye' },
  on: { blurRadius: 1.5, icon: 'eye-off' },
};
/** Lets white words be read on any picture. */
const shade = ['#00000000', '#00000099', '#00000099'] as const;

function Facts({ page: { s, t }, item: { data } }: CardProps) {
  const value = [s.factValue, data.feed_type === 'cat_food' && s.factPaused];
  const mode = modes[data.feed_type];
  return (
    <View style={s.facts}>
      <View style={s.device}>
        <PivoracImage src="feeder" contentFit="contain" style={s.deviceIcon} />
        <Text numberOfLines={2} style={s.deviceName}>
          {t(data.name)}
        </Text>
      </View>
      <View style={s.fact}>
        <Text style={s.factLabel}>{t('今日进食')}</Text>
        <Text style={value}>{`${data._eatWeight ?? 0}${t('克')}`}</Text>
      </View>
      <View style={s.fact}>
        <Text style={s.factLabel}>{t('出粮次数')}</Text>
        <Text style={value}>{`${data._foodCount ?? 0}${t('次')}`}</Text>
      </View>
      {mode && (
        <View style={s.mode}>
          {!!mode.icon && <PivoracImage src={mode.icon} style={s.modeIcon} />}
          <Text style={s.modeText}>{t(mode.text)}</Text>
        </View>
      )}
    </View>
  );
}

function Picture({ page: { s, t }, item: { data } }: CardProps) {
  const { _isAlive, _lastAlive, poster, privacy_state, words } = data;
  const look = _isAlive ? pictures[privacy_state] : undefined;
  const hasPicture = look && poster !== NO_PICTURE;
  const onlineCaption = privacy_state === 'on' ? t('隐私模式已开启') : translateLine(words, t);
  return (
    <View style={[s.picture, !hasPicture && s.noPicture]}>
      {hasPicture && (
        <PivoracImage src={poster} fop="e,320,240" blurRadius={look.blurRadius} style={s.fill} />
      )}
      <LinearGradient colors={shade} style={s.captionLine}>
        <Text numberOfLines={1} style={s.caption}>
          {_isAlive ? onlineCaption : _lastAlive && `${offlineSince(_lastAlive)}${t('设备离线')}`}
        </Text>
        {look && <PivoracImage src={look.icon} color="#FFFFFF" style={s.captionIcon} />}
      </LinearGradient>
    </View>
  );
}

/** A row of the list: called, not rendered as an element, so that unchanged rows are skipped. */
export function deviceCard({ page, item }: CardProps) {
  const { state, s, t, bind } = page;
  const isChosen = state.selectItems.some(({ id }) => id === item.id);
  const extra = { eventData: 'live', eventData2: item } as const;
  return (
    <View style={s.item}>
      <ShadowView offset={[0, 4]} distance={14} startColor="#00000005">
        <View
          style={s.card}
          onClick={bind('View20:onClick:func9:', extra)}
          onLongPress={bind('View20:onLongPress:func18:', extra)}
        >
          <Facts page={page} item={item} />
          <Picture page={page} item={item} />
          {state.displayMode === 'edit' && (
            <View
              style={s.tick}
              accessibilityRole="checkbox"
              accessibilityLabel={`${t('选择')} ${t(item.data.name)}`}
              accessibilityState={{ checked: isChosen }}
              onClick={bind('View58:onClick:func7:', extra)}
            >
              <PivoracImage src={isChosen ? 'tick-on' : 'tick-off'} style={s.tickIcon} />
            </View>
          )}
        </View>
      </ShadowView>
      {item.data.remain_food_status === '3' && (
        <View style={s.warning}>
          <PivoracImage src="alert" style={s.warningIcon} />
          <Text numberOfLines={1} style={s.warningText}>
            {t('粮桶内无粮，请及时添加')}
          </Text>
        </View>
      )}
    </View>
  );
}
