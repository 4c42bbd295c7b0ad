import {
  BottomSheet,
  MainButton,
  MenuRow,
  OfflineView,
  PageFrame,
  SettingsCard,
  UploadContainer,
} from '#/components';
import { LongWait } from '#/components/LongWait';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { type PetDraft } from '../draft';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function Profile({ page: { s, t, bind }, pet }: { page: Page; pet: PetDraft }) {
  const { name = '', _type_display = '', _gender_display = '', birthday_display = '', weight } = pet;
  return (
    <>
      <SettingsCard>
        <MenuRow
          label={t('头像')}
          value={<PivoracImage src={pet.image} fop="e,100,100" style={s.picture} />}
          onClick={bind('View1:onClick:func13:')}
        />
        <MenuRow
          label={t('昵称')}
          value={name}
          onClick={bind('View2:onClick:func2:', { eventData: 'edit_nickname' })}
        />
        <MenuRow
          label={t('类型')}
          value={t(_type_display)}
          onClick={bind('View3:onClick:func2:', { eventData: 'edit_type' })}
        />
        <MenuRow
          label={t('性别')}
          value={t(_gender_display)}
          onClick={bind('View4:onClick:func2:', { eventData: 'edit_sex' })}
        />
        <MenuRow
          label={t('生日')}
          value={birthday_display}
          onClick={bind('View5:onClick:func2:', { eventData: 'edit_birthday' })}
        />
        <MenuRow
          label={t('体重')}
          value={weight && `${weight}${t('千克')}`}
          placeholder={t('请设置')}
          onClick={bind('View6:onClick:func2:', { eventData: 'edit_weight' })}
        />
      </SettingsCard>
      {pet.id ? (
        <MainButton
          key="delete"
          look="quiet"
          text={t('删除')}
          style={[s.button, s.delete, !name && s.idle]}
          onClick={bind('NativeButton2:onClick:func18:')}
        />
      ) : (
        <MainButton
          text={t('完成')}
          style={[s.button, !name && s.idle]}
          onClick={bind('NativeButton1:onClick:func5:')}
        />
      )}
    </>
  );
}

function PictureSheet({ state, s, t, bind }: Page) {
  const close = bind('View10:onClick:func14:');
  const option = (text: string) => (
    <View accessibilityRole="none" style={s.option}>
      <Text style={s.optionText}>{t(text)}</Text>
    </View>
  );
  return (
    <BottomSheet visible={state.showAvatarPopup} title={t('头像')} onCancel={close}>
      <UploadContainer
        zolappAccept="ImagePicker:Images"
        provider="cos_public"
        progressStyle={s.progress}
        onChange={bind('LumappCloud3:input:func17:')}
      >
        {option('从相册选择')}
      </UploadContainer>
      <UploadContainer
        zolappAccept="Camera:Images"
        zolappAllowsEditing
        provider="qiniu"
        progressStyle={s.progress}
        onChange={bind('LumappCloud4:input:func17:')}
      >
        {option('照相机')}
      </UploadContainer>
      <View onClick={close}>{option('取消')}</View>
    </BottomSheet>
  );
}

export default createPage({
  pageKey: pageKey('edit_petinfo'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('宠物资料')}>
        <ScrollView contentStyle={s.content}>
          {state.formData === null && <LongWait />}
          {state.formData && <Profile page={page} pet={state.formData} />}
          {state.formData === undefined && <OfflineView onRefresh={bind('OfflineView1:onClick:onShow:')} />}
        </ScrollView>
        <PictureSheet {...page} />
      </PageFrame>
    );
  },
});
