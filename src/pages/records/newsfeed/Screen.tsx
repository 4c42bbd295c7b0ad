/*
 * A settings page with a single switch. The switch draws openFlag from the page's state, and its
 * change runs switchButton, which flips that field.
 */
import { MenuRow, PageFrame, SettingsCard, ToggleSwitch } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

interface State {
  openFlag: boolean;
}

/**
 * toggle takes the field as a path in text, so openFlag has to be renamed in both places.
 */
export const workflowStoreOptionsFactory = (context: PageContext<State>) => ({
  actions: {
    // The switch stands on when the state is created.
    onCreateState: (): State => ({ openFlag: true }),
    switchButton: pageActions(context).toggle('state.openFlag'),
  },
});

export default createPage({
  pageKey: pageKey('newsfeed'),
  workflowStoreOptionsFactory,
  // The row itself leads nowhere, so it goes without an arrow.
  render: ({ state, t, pm, bind }) => (
    <PageFrame title={t('消息推送')}>
      <ScrollView showScrollbar contentStyle={{ paddingVertical: pm(12) }}>
        <SettingsCard>
          <MenuRow
            label={t('消息推送')}
            arrow={false}
            value={
              <ToggleSwitch
                value={state.openFlag}
                bgColor="#E8EDF2"
                activeBgColor="#3D8BFF"
                accessibilityLabel={t('消息推送')}
                onChange={bind('View4:onClick:switchButton:')}
              />
            }
          />
        </SettingsCard>
      </ScrollView>
    </PageFrame>
  ),
});
