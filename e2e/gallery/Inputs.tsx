import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { NativeInput, NativeTextarea, View } from '#/kit/elements';

import { type Print } from './Gallery';

export function Inputs({ print }: { print: Print }) {
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('');
  const [isSecret, setSecret] = useState(true);
  return (
    <View style={styles.form}>
      <NativeInput
        accessibilityLabel="name"
        placeholder="at most 7 characters"
        style={styles.field}
        maxLength={7}
        value={name}
        onChange={({ detail }) => {
          setName(detail.value);
          void print('name', detail.value);
        }}
        onConfirm={() => print('confirm')}
      />
      <NativeInput
        accessibilityLabel="phone"
        placeholder="emptied by a letter"
        type="number"
        style={styles.field}
        value={phone}
        onChange={({ detail }) => setPhone(/\D/.test(detail.value) ? '' : detail.value)}
      />
      <NativeInput
        accessibilityLabel="fixed"
        style={styles.field}
        value={12}
        onChange={() => print('refused')}
      />
      <NativeInput
        accessibilityLabel="own"
        placeholder="keeps its own text"
        style={styles.field}
        password={isSecret}
      />
      <View style={styles.eye} accessibilityLabel="eye" onClick={() => setSecret(!isSecret)} />
      <NativeTextarea accessibilityLabel="area" rows={3} style={styles.field} placeholder="several lines" />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { padding: 16, gap: 12 },
  field: { padding: 8, borderRadius: 8, backgroundColor: '#FFFFFF' },
  eye: { width: 30, height: 30, borderRadius: 15, backgroundColor: '#FFD355' },
});
