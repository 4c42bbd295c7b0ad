import { useState } from 'react';

import { PercentBar, PosterTile, SearchField, TabBar } from '#/components';
import { Text, View } from '#/kit/elements';

import { type Print } from './Gallery';

const modes = [
  { id: '24', name: '标准会员' },
  { id: '48', name: '高级会员' },
];
const months = ['9月', '10月', '11月', '12月', '1月', '2月', '3月', '4月'].map((name, id) => ({ id, name }));

/** Small controls that several pages share. */
export function Smalls({ print }: { print: Print }) {
  const [text, setText] = useState('');
  const [mode, setMode] = useState('24');
  const [month, setMonth] = useState(1);
  return (
    <View style={{ gap: 20, padding: 14 }}>
      <SearchField
        value={text}
        placeholder="搜索"
        onChange={({ detail }) => setText(detail.value)}
        onClear={() => setText('')}
        onConfirm={() => print('search', text)}
      />
      <TabBar
        tabs={modes}
        value={mode}
        onChange={(id) => {
          setMode(id);
          void print('mode', id);
        }}
      />
      <TabBar tabs={months} value={month} color="#FA232F" lineColor="#FA232F" onChange={setMonth} />
      <PercentBar value={37} showPercent />
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <PosterTile poster="illustration-missing" duration={75} width={104} onClick={() => print('poster')} />
        <PosterTile poster="empty-list" duration="3725" width={104}>
          <Text style={{ position: 'absolute', top: 4, right: 4 }}>待提交</Text>
        </PosterTile>
      </View>
    </View>
  );
}
