import { MainButton } from '#/components';
import { PivoracImage, Swiper, Text, View } from '#/kit/elements';

import { type Page } from './styles';

const slides = [
  { picture: 'guide-live', title: '实时互动', summary: '随时随地和TA亲密互动' },
  { picture: 'guide-videos', title: '精彩视频', summary: '可爱瞬间不再错过' },
  { picture: 'guide-feeding', title: '喂食模式', summary: '自助餐/定时出粮/暂停出粮' },
];

/** Tells newcomers what the app is for. */
export function Guide({ state, s, t, bind }: Page) {
  const turnTo = (current: number) => void bind('Swiper1:onChange:func30:')({ detail: { current } });
  const isLast = state.step === slides.length - 1;
  return (
    <View style={s.guide}>
      <Swiper
        data={slides}
        index={state.step}
        style={s.slides}
        onChange={bind('Swiper1:onChange:func30:')}
        renderItem={({ picture, title, summary }) => (
          <View
            accessibilityRole="none"
            style={s.slide}
            onClick={isLast ? undefined : () => turnTo(state.step + 1)}
          >
            <View style={s.slideTop} />
            <PivoracImage src={picture} contentFit="contain" style={s.slidePicture} />
            <View style={s.slideTitle}>
              <View style={s.slideTitleStroke} />
              <Text style={s.slideTitleText}>{t(title)}</Text>
            </View>
            <Text style={s.slideSummary}>{t(summary)}</Text>
          </View>
        )}
      />
      <View style={s.dots}>
        {slides.map(({ picture, title }, index) => (
          <View
            key={picture}
            accessibilityLabel={t(title)}
            style={s.guideDotArea}
            onClick={() => turnTo(index)}
          >
            <View style={[s.guideDot, index === state.step && s.guideDotActive]} />
          </View>
        ))}
      </View>
      <View style={s.guideFoot}>
        {isLast && <MainButton text={t('开启全新体验')} onClick={bind('View84:onClick:func29:')} />}
      </View>
    </View>
  );
}
