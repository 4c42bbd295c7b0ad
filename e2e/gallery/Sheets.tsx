import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Picker } from '#/components';
import { showActionSheetWithOptions } from '#/kit/actionSheet';
import { Modal, NativeInput, Text, View } from '#/kit/elements';
import { Html } from '#/kit/html';
import { toast } from '#/kit/toast';

import { type Print } from './Gallery';

const fruits = [{ name: '苹果' }, { name: '梨' }, { name: '香蕉' }, { name: '葡萄' }];

export function Sheets({ print }: { print: Print }) {
  const [fruit, setFruit] = useState<number>();
  const [day, setDay] = useState('2024-02-29');
  const [isSheet, setSheet] = useState(false);
  const [isQuestion, setQuestion] = useState(false);
  const button = (text: string, onClick: () => unknown) => (
    <View key={text} style={styles.button} onClick={onClick}>
      <Text>{text}</Text>
    </View>
  );
  return (
    <View style={styles.part}>
      <Picker
        range={fruits}
        rangeKey="name"
        value={fruit}
        onChange={({ detail }) => {
          setFruit(detail.value);
          void print('fruit', detail.value);
        }}
      >
        <Text style={styles.face}>{fruit === undefined ? 'choose a fruit' : fruits[fruit]!.name}</Text>
      </Picker>
      <Picker
        mode="date"
        value={day}
        start="2020-05-10"
        onChange={({ detail }) => {
          setDay(detail.value);
          void print('day', detail.value);
        }}
      >
        <Text style={styles.face}>{day}</Text>
      </Picker>
      {button('open sheet', () => setSheet(true))}
      {button('action sheet', () =>
        showActionSheetWithOptions(
          { options: ['拍照', '从手机相册选择', '取消'], cancelButtonIndex: 2 },
          (index) => print('chosen', index),
        ),
      )}
      {button('toast', () => toast.show('保存成功'))}
      {button('low toast', () => toast.show('网络异常，请检查您的网络', { position: -150 }))}
      <Html
        contentWidth={300}
        html={`<p style="text-align:center" onclick="alert(1)">Hello <b>bold</b> <a href="javascript:alert(1)">bad</a>
          <a href="https://example.com">good</a></p><script>alert(1)</script><ul><li>one</li><li>two</li></ul>`}
      />
      <Modal
        value={isSheet}
        maskClosable
        appendKeyboardHeight
        rootStyle={styles.low}
        onValueChange={() => {
          setSheet(false);
          void print('sheet closed');
        }}
      >
        <View style={styles.sheet}>
          <NativeInput placeholder="in the sheet" style={styles.face} />
          {button('ask', () => setQuestion(true))}
        </View>
      </Modal>
      <Modal value={isQuestion}>
        <View style={styles.question}>
          <Text>sure?</Text>
          {button('yes', () => setQuestion(false))}
        </View>
      </Modal>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8, padding: 16 },
  face: { padding: 10, backgroundColor: '#FFFFFF' },
  button: { alignSelf: 'flex-start', paddingVertical: 8, paddingHorizontal: 16, backgroundColor: '#FFD355' },
  low: { justifyContent: 'flex-end', alignItems: 'stretch' },
  sheet: {
    gap: 12,
    padding: 24,
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  question: { gap: 12, padding: 24, borderRadius: 10, backgroundColor: '#FFFFFF' },
});
