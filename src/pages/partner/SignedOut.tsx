import { EmptyView } from '#/components';
import { useCtrans } from '#/services/translations';

/** In place of a page of the back office that nobody has signed in to. */
export function SignedOut({ onSignIn }: { onSignIn: () => unknown }) {
  const { t } = useCtrans();
  return (
    <EmptyView
      picture="signed-out"
      pictureWidth={125}
      pictureHeight={136}
      text={t('您尚未登录, 点击前往登录')}
      buttonText={t('立即登录')}
      onClick={onSignIn}
    />
  );
}
