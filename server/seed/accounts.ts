/*
 * Creates the six demo accounts, all with one shared password, and returns the four members that
 * other seeding steps build on. The first known WeChat user, if there is one, is tied to the
 * owner.
 */
import { wechatUsers } from '../api/wechatUsers';
import { createAccount } from '../base/accounts';
import { hashPassword } from '../base/secrets';
import { serverSettings } from '../base/settings';
import { appusers, type Member, siteusers } from '../records';

/** Whose world it is. */
export interface People {
  owner: Member;
  family: Member;
  shopOwner: Member;
  /** With fewer rights. */
  shopAssistant: Member;
}

export function seedAccounts(): People {
  const password = hashPassword(serverSettings.demoPassword);
  const account = (mobile: string, nickname: string, avatar = '', money = 0) => {
    const { siteuser, member } = createAccount({ mobile }, { nickname, avatar });
    // The merge leaves the other hidden fields as createAccount set them. `money` is in cents, so
    // the owner's 10_000 is 100.00.
    siteusers.update(siteuser, { hidden: { password, password_chosen: true, money } });
    return member;
  };
  const owner = account('13800000001', '小满', 'member-xiaoman.webp', 10_000);
  const family = account('13800000002', '奶奶');
  account('13800000003', '阿周', 'member-zhou.webp');
  account('13800000004', '小林', 'member-xiaolin.webp');
  const shopOwner = account('13800000005', '陈店长', 'member-chen.webp');
  const shopAssistant = account('13800000006', '小何', 'member-he.webp');

  const [known] = wechatUsers;
  // With an empty list no WeChat link is made, and the accounts work without it.
  if (known) {
    appusers.create(
      { nickname: known.nickname, headimgurl: '' },
      { hidden: { openid: known.openid, siteuser_id: owner.data.siteuser_id } },
    );
  }
  return { owner, family, shopOwner, shopAssistant };
}
