import { randomBytes } from 'node:crypto';

import { settings } from '#/config/settings';

import { memberOf } from '../base/accounts';
import { type Caller } from '../base/registry';
import { digest, newSecret, Vouchers } from '../base/secrets';
import { closeSockets } from '../base/socket';
import { appusers, type Installation, installations, type Siteuser, siteusers } from '../records';

const TEN_MINUTES = 600_000;

/** The latest new token by installation, for as long as the one before it counts. The records keep only digests. */
const newTokens = new Vouchers<string>(TEN_MINUTES);

/** What a request says about the phone that sent it, good or not. */
export interface Claims {
  installationId: string;
  token: string;
  lang: string;
  query: Readonly<Record<string, unknown>>;
  origin: string;
}

/** A caller as the phone's own operations see it. */
export interface Phone extends Caller, Claims {
  /** The present token, one that was replaced a moment ago, neither, or none at all. */
  tokenState: 'present' | 'replaced' | 'bad' | 'none';
  /** It is told to fetch its sign-in records anew before it looks at the answer. */
  hasOldRecords: boolean;
}

/** Who asks. While somebody is signed in on an installation, its id proves nothing without the token. */
export function identify(claims: Claims): Phone {
  const named = installations.get(claims.installationId);
  const tokenState = stateOf(claims.token, named);
  const isProved = tokenState === 'present' || tokenState === 'replaced';
  const installation = named && (isProved || !named.hidden.token) ? named : null;
  const siteuser = siteusers.byId(installation?.data.siteuser_id) ?? null;
  const hasOldRecords = tokenState === 'replaced' || tokenState === 'bad';
  return {
    ...claims,
    installation,
    tokenState,
    hasOldRecords,
    siteuser,
    member: siteuser && memberOf(siteuser),
  };
}

function stateOf(token: string, installation: Installation | undefined): Phone['tokenState'] {
  if (!token) return 'none';
  const hash = digest(token);
  if (installation?.hidden.token === hash) return 'present';
  const isReplaced = installation?.hidden.replaced.some(
    (replaced) => replaced.token === hash && replaced.until > Date.now(),
  );
  return isReplaced ? 'replaced' : 'bad';
}

export const newInstallation = (): Installation =>
  installations.create(
    { siteuser_id: null },
    {
      uuid: randomBytes(12).toString('hex'),
      hidden: { token: null, replaced: [], appuser: null, confirmed: [] },
    },
  );

/** The installation that this phone goes on with. */
export const ownInstallation = ({ installation }: Phone): Installation => installation ?? newInstallation();

/** What the phone should have stored. A token goes only to a phone that proved to hold it, or the one before. */
export function presentStore(phone: Phone): InstallationStore {
  const installation = ownInstallation(phone);
  if (!phone.siteuser) return installationStore(installation);
  if (phone.tokenState === 'present') return installationStore(installation, phone.token);
  // Several requests may ask at once, and the phone keeps the first answer: all get the same token.
  return installationStore(installation, newTokens.look(installation.uuid) ?? replaceToken(installation));
}

function newToken({ uuid }: Installation): string {
  const token = newSecret();
  newTokens.give(token, uuid);
  return token;
}

/** Ties a user to an installation, together with the WeChat user who waited there. Returns the new token. */
export function signIn(installation: Installation, siteuser: Siteuser): string {
  // Whoever listens there has not proved to be this user.
  closeSockets(installation);
  const token = newToken(installation);
  const waiting = waitingAppuser(installation);
  if (waiting) appusers.update(waiting, { hidden: { siteuser_id: siteuser.id } });
  // The same user's earlier token may still be on its way in a request.
  const replaced = installation.data.siteuser_id === siteuser.id ? replacedTokens(installation) : [];
  installations.update(installation, {
    data: { siteuser_id: siteuser.id },
    hidden: { token: digest(token), replaced, appuser: null },
  });
  return token;
}

/** Makes the present token an old one: phones fetch their new one with the next request. */
function replaceToken(installation: Installation): string {
  const token = newToken(installation);
  installations.update(installation, {
    hidden: { token: digest(token), replaced: replacedTokens(installation) },
  });
  return token;
}

/** Lets every phone meet a token that changed behind its back. */
export function replaceAllTokens(): void {
  for (const installation of installations.all(({ hidden }) => hidden.token !== null))
    replaceToken(installation);
}

/** A request on its way may carry an earlier token than the last one. */
function replacedTokens({ hidden }: Installation) {
  const now = Date.now();
  const still = hidden.replaced.filter(({ until }) => until > now);
  return hidden.token ? [...still, { token: hidden.token, until: now + TEN_MINUTES }] : still;
}

export const signOut = (installation: Installation) =>
  installations.update(installation, {
    data: { siteuser_id: null },
    hidden: { token: null, replaced: [], appuser: null, confirmed: [] },
  });

export function waitForAccount(installation: Installation, appuserUuid: string): void {
  installations.update(installation, {
    hidden: { appuser: { uuid: appuserUuid, until: Date.now() + TEN_MINUTES } },
  });
}

/** The WeChat user who authorised on this installation and has no account yet. */
export function waitingAppuser({ hidden }: Installation) {
  const { uuid = '', until = 0 } = hidden.appuser ?? {};
  const appuser = until > Date.now() ? appusers.get(uuid) : undefined;
  // The same user may have got one on another phone meanwhile.
  return appuser?.hidden.siteuser_id ? undefined : appuser;
}

interface InstallationStore {
  installation_id: string;
  siteuser_token: string;
  /** A number: the app compares it with its own. */
  company_id: number;
}

export const installationStore = (installation: Installation, token = ''): InstallationStore => ({
  installation_id: installation.uuid,
  siteuser_token: token,
  company_id: settings.companyId,
});

/** The platform's page-state record, which the app keeps and hands to web pages. */
export const pageState = (siteuser: Siteuser | null, origin: string) => ({
  company: {
    id: settings.companyId,
    name: settings.companyName,
    nickname: settings.companyNickname,
    domain: settings.companyDomain,
    mobile_url: origin,
    url: origin,
    lang: 'zh-cn',
    settings: { oss_default_provider: 'cos_public', terms_url: null },
  },
  page: { id: settings.pageId, name: 'Drowsel-正式版', image: null, type: 'lumapp' },
  siteuser: siteuser ? { id: siteuser.id, mobile: siteuser.data.mobile ?? '' } : {},
  weixinuser: {},
  runtime: 'lumapp_web',
  is_zolapp: true,
  debug: false,
});
