import { placeholderPage } from '#/components/placeholderPage';
import { colors } from '#/kit/colors';
import { PivoracImage, ShadowView, View } from '#/kit/elements';

export const net_wifi_step2 = placeholderPage('net_wifi_step2');
export const net_wifi_step3 = placeholderPage('net_wifi_step3');
export const wifi_net_config_debugapp = placeholderPage('wifi_net_config_debugapp');
export const ble = placeholderPage('ble', '调试页面', ({ pm }) => (
  <View style={{ alignItems: 'center', paddingTop: pm(20) }}>
    <ShadowView startColor="#00000010">
      <View style={{ padding: pm(10), borderRadius: pm(60), backgroundColor: colors.card }}>
        <PivoracImage src="pet-unknown" style={{ width: pm(100), height: pm(100), borderRadius: pm(50) }} />
      </View>
    </ShadowView>
  </View>
));
