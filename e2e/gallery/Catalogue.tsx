import { useState } from 'react';

import { SearchField } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { View } from '#/kit/elements';
import { type Category } from '#/records';
import { groupByInitial } from '#/records/initials';

import { type Print } from './Gallery';

const names = [...'阿布柴德俄法贵哈吉柯拉美挪欧波秋日萨泰威西英中'];
const breeds = Array.from({ length: 207 }, (_, id): Category => {
  const data = { type: 'pet', name: `${names[id % names.length]}犬 ${id}`, image: 'paw' } as const;
  return { id, uuid: String(id), created: '', data };
});

/** As many entries as a catalogue of breeds has. */
export function Catalogue({ print }: { print: Print }) {
  const [text, setText] = useState('');
  const found = breeds.filter(({ data }) => data.name.includes(text));
  return (
    <LetterCatalogue
      header={
        <View style={{ flexDirection: 'row', padding: 14 }}>
          <SearchField
            value={text}
            placeholder="搜索"
            onChange={({ detail }) => setText(detail.value)}
            onClear={() => setText('')}
          />
        </View>
      }
      groups={[{ groupId: '常见品种', items: found.slice(0, 2) }, ...groupByInitial(found, (name) => name)]}
      onChoose={({ data }) => print('chosen', data.name)}
    />
  );
}
