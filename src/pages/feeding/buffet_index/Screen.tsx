/*
 * Shows the buffet's three limits as rows, two of which open a wheel sheet while the third holds a
 * switch. Each control is bound by a key whose third part names the action to run. Both sheets and
 * the switch end in the same save action, and the event data tells it which limit is meant.
 * Turning a wheel merely records its position; nothing is stored until the sheet is confirmed.
 */
import { MenuRow, SettingsCard, ToggleSwitch, WheelSheet } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { limitsOf, maxWeightOption, workflowStoreOptionsFactory } from './actions';

/**
 * The page has no styles of its own, so the second argument stands for a factory that returns an
 * empty kind of object, and createPage below gets no createStyles.
 */
type Page = ViewOf<typeof workflowStoreOptionsFactory, () => object>;

function Limits({ state, t, bind }: Page) {
  // Undefined until a membership has been loaded. The rows then appear without values and the
  // switch is left out, so it cannot show a setting that is not known yet. A limit of 0 is still
  // shown, since the check is on the object and not on the number.
  const limits = limitsOf(state);
  return (
    <SettingsCard>
      <MenuRow
        strong
        label={t('碗内余粮')}
        hint={t('余量克数达到设定值时自动出粮')}
        value={limits && `${limits.minWeight}${t('g')}`}
        onClick={bind('View4:onClick:func3:')}
      />
      <MenuRow
        strong
        label={t('今日总出粮')}
        value={limits && `${limits.maxWeight}${t('g')}`}
        onClick={bind('View6:onClick:func8:')}
      />
      <MenuRow
        strong
        label={t('安全旁路')}
        hint={t('6小时自助餐未出粮时补一份粮')}
        arrow={false}
        value={
          limits && (
            <ToggleSwitch
              value={limits.securityBypass}
              bgColor="rgb(204, 204, 204)"
              activeBgColor="#FFD168"
              accessibilityLabel={t('安全旁路')}
              onChange={bind('LumappCloud2:input:func5:', { eventData: 'securityBypass' })}
            />
          )
        }
      />
    </SettingsCard>
  );
}

/**
 * The ranges differ in origin: the bowl's comes from the state because it depends on the rule, the
 * day's total is a constant. Cancelling closes the sheet and leaves the limits as they were.
 */
const Sheets = ({ state, t, bind }: Page) => (
  <>
    <WheelSheet
      visible={state.minSelectPop}
      title={t('碗内余粮')}
      range={state.minWeightOption}
      value={state.minValue}
      nextLabel="g"
      onChange={bind('PickerView1:input:func6:')}
      onConfirm={bind('NativeButton1:onClick:func5:', { eventData: 'minWeight' })}
      onCancel={bind('NativeButton2:onClick:func4:')}
    />
    <WheelSheet
      visible={state.maxSelectPop}
      title={t('今日总出粮')}
      range={maxWeightOption}
      value={state.maxValue}
      nextLabel="g"
      onChange={bind('PickerView2:input:func7:')}
      onConfirm={bind('NativeButton3:onClick:func5:', { eventData: 'maxWeight' })}
      onCancel={bind('NativeButton4:onClick:func9:')}
    />
  </>
);

export default createPage({
  pageKey: pageKey('buffet_index'),
  workflowStoreOptionsFactory,
  render: (page) => (
    <DevicePage
      title={page.t('自助餐设置')}
      state={page.state}
      onRetry={page.bind('NoDeviceView1:onClick:onShow:')}
    >
      {() => (
        <>
          <Limits {...page} />
          <Sheets {...page} />
        </>
      )}
    </DevicePage>
  ),
});
