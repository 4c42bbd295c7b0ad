import { StyleSheet } from 'react-native';

import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { iconFiles, illustrations } from '#/kit/pictures/files';
import { icons } from '#/kit/pictures/icons';

const names = Object.keys({ ...icons, ...illustrations, ...iconFiles });

/** Every picture that ships with the app, by the name that pages give as `src`. */
export const Pictures = () => (
  <ScrollView contentStyle={styles.all}>
    {names.map((name) => (
      <View key={name} style={styles.one}>
        <PivoracImage src={name} style={styles.picture} contentFit="contain" />
        <Text style={styles.name}>{name}</Text>
      </View>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  all: { flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#B8C0CA' },
  one: { width: 72, padding: 6, alignItems: 'center' },
  picture: { width: 44, height: 44 },
  name: { fontSize: 8, textAlign: 'center' },
});
