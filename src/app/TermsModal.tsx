/*
 * Shows the terms in a box over the whole screen, with one button to decline and one to agree. The
 * text comes from the caller, the settings or a built-in version, and is drawn as HTML or as plain
 * text with links to the policies. The dialog keeps no state and stores no answer: it calls
 * onCancel or onConfirm, and the caller must store the consent and take the dialog away.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { PRIVACY_TERM_URL, SERVICE_TERM_URL } from '#/config/app';
import { appSettings } from '#/config/release';
import { settings } from '#/config/settings';
import { colors } from '#/kit/colors';
import { NativeButton, Text, View } from '#/kit/elements';
import { lazyPart } from '#/kit/lazy';
import { opener } from '#/platform/opener';
import { getLang, inAppLanguage } from '#/services/stored';

/** What renders HTML is large, and few starts need it. */
const DisplayRichtext = lazyPart(async () => (await import('#/components/DisplayRichtext')).DisplayRichtext);

/**
 * Used for any language other than 'en'. Its type also shapes the English texts, so a key added
 * here must be added there before the code compiles.
 */
const chinese = {
  title: '协议条款',
  cancel: '拒绝并退出',
  confirm: '同意并继续',
  terms: `我们非常重视您的个人信息和隐私保护，为了更好地保证您的个人权益，在您使用我们产品前，请务必仔细阅读所有条款：
其中隐私政策将向您说明：
1.为了向您提供交易服务，我们仅收集使用必要的信息；
2.为了保证您的账号安全，您需要授权我们读取本机识别码；
3.为了方便您在线选购商品，您需要授权我们获取您的位置权限；
4.我们已采取网络安全保护等措施保障您的信息安全；
5.未经您同意，我们不会向第三方提供您的信息；
6.您可以查询、修改、删除您的个人信息，也可以申请注销账户。

您可以点击同意并继续使用我们的App，或者点击拒绝并退出App。`,
};

/** The server is not asked for its translations before the user has agreed. */
const english: typeof chinese = {
  title: 'Terms and privacy',
  cancel: 'Decline',
  confirm: 'Agree',
  terms: `Your personal data and your privacy matter to us. Please read all the terms before you use our product.
The privacy policy tells you:
1. To serve you, we collect only the data that we need.
2. To keep your account safe, we ask to read this phone's identifier.
3. To make shopping easier, we ask for your location.
4. We protect your data with network security and other measures.
5. We pass nothing on to others without your consent.
6. You can look up, change or delete your personal data, or delete your account.

Agree to go on to the app, or decline to leave it.`,
};

/** What a build is given while its terms are still to be written. */
const NO_TERMS = ['', '隐私协议'];

/**
 * The keys must match the titles in the pattern of transTerms, brackets included. A title that
 * stands in just one of the two places stays plain text.
 */
const policies: Record<string, string> = {
  '《服务协议》': SERVICE_TERM_URL,
  '《隐私政策》': PRIVACY_TERM_URL,
};

/**
 * A failure to open the browser is logged and goes no further, so the press handler can drop the
 * promise.
 */
const openPolicy = (url: string) =>
  opener.openBrowser(inAppLanguage(url)).catch((error) => console.error('openPolicy', error));

/** A plain text whose policy titles open the policies. */
export const transTerms = (text: string) =>
  text.split(/(《服务协议》|《隐私政策》)/).map((piece, index) => {
    // The group in the pattern makes split keep the titles. 'A《隐私政策》B' becomes 'A', '《隐私政策》' and
    // 'B'; the middle piece has an address and turns into a link, the others are returned as they
    // are.
    const url = policies[piece];
    if (!url) return piece;
    return (
      <Text key={index} style={styles.link} onPress={() => void openPolicy(url)}>
        {piece}
      </Text>
    );
  });

/**
 * All of these may be left out. A text that is missing falls back to termsStyle where that has a
 * field for it, and then to the built-in language.
 */
export interface TermsModalProps {
  title?: string;
  content?: string;
  cancelText?: string;
  confirmText?: string;
  onCancel?: () => void;
  onConfirm?: () => void;
}

/** Asks for consent to the terms. */
export function TermsModal({
  title,
  content,
  cancelText,
  confirmText,
  onCancel,
  onConfirm,
}: TermsModalProps) {
  // Read at each render, so a dialog opened later uses the settings of that moment.
  const look = appSettings.data.termsStyle ?? {};
  const builtIn = getLang() === 'en' ? english : chinese;
  // Content from the caller wins. Otherwise the setting is used, unless it is one of the NO_TERMS
  // values, which bring in the built-in terms. A closing paragraph tag in the result later sends
  // it to the HTML renderer, where transTerms adds no links.
  const terms = content ?? (NO_TERMS.includes(settings.termContent) ? builtIn.terms : settings.termContent);
  const color = look.modalTextColor ?? '#000000';
  // Serves as background and border alike, so the confirm button shows no separate outline.
  const confirmColor = look.confirmButtonBackgroundColor ?? '#4CAF50';

  return (
    <View style={[styles.mask, { backgroundColor: look.maskBackgroundColor ?? 'rgba(0,0,0,0.7)' }]}>
      <View style={[styles.box, { backgroundColor: look.modalBackgroundColor ?? '#FFFFFF' }]}>
        <Text style={[styles.title, { color }]}>{title ?? look.titleText ?? builtIn.title}</Text>
        <ScrollView style={styles.terms}>
          {terms.includes('</p>') ? (
            <DisplayRichtext value={terms} contentWidth={280} />
          ) : (
            <Text style={[styles.text, { color }]}>{transTerms(terms)}</Text>
          )}
        </ScrollView>
        <View style={styles.buttons}>
          <Button
            text={cancelText ?? look.cancelButtonText ?? builtIn.cancel}
            color={look.cancelButtonTextColor ?? colors.caption}
            backgroundColor={look.cancelButtonBackgroundColor ?? '#fff'}
            borderColor={look.cancelButtonTextColor ?? '#ddd'}
            onClick={onCancel}
          />
          <Button
            text={confirmText ?? look.confirmButtonText ?? builtIn.confirm}
            color={look.confirmButtonTextColor ?? '#FFF'}
            backgroundColor={confirmColor}
            borderColor={confirmColor}
            onClick={onConfirm}
          />
        </View>
      </View>
    </View>
  );
}

interface ButtonProps {
  text: string;
  color: string;
  backgroundColor: string;
  borderColor: string;
  onClick?: () => void;
}

/**
 * Both buttons have flex 1 and share the row equally: 300 less the paddings of the box and the
 * margins of the row is 260, and less the gap of 12 leaves 124 for each.
 */
function Button({ text, color, backgroundColor, borderColor, onClick }: ButtonProps) {
  return (
    <NativeButton style={[styles.button, { backgroundColor, borderColor }]} onClick={onClick}>
      <Text style={[styles.label, { color }]}>{text}</Text>
    </NativeButton>
  );
}

/**
 * The box has a fixed size and the terms take the height that title and buttons leave, so long
 * terms scroll and the buttons stay in view. Its width of 300 less 10 of padding on both sides
 * gives the contentWidth of 280 used above.
 */
const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  box: { width: 300, height: 400, borderRadius: 14, paddingVertical: 20, paddingHorizontal: 10 },
  title: { fontSize: 17, fontWeight: 'bold', textAlign: 'center' },
  terms: { flex: 1, marginVertical: 12 },
  text: { fontSize: 14, lineHeight: 22, marginHorizontal: 10 },
  link: { color: '#2196F3' },
  buttons: { flexDirection: 'row', gap: 12, marginHorizontal: 10 },
  button: {
    flex: 1,
    height: 40,
    borderRadius: 20,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: 14, fontWeight: '600' },
});
