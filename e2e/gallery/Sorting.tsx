import { useState } from 'react';

import { DragSortGrid } from '#/components/DragSortGrid';
import { Text, View } from '#/kit/elements';

import { type Print } from './Gallery';

export function Sorting({ print }: { print: Print }) {
  const [items, setItems] = useState(() =>
    Array.from({ length: 20 }, (_, index) => ({ id: index + 1, disabledDrag: index === 1 })),
  );
  return (
    <DragSortGrid
      items={items}
      itemHeight={43}
      onDragStart={({ id }) => print('lifted', id)}
      onDragRelease={(next) => {
        setItems(next);
        const order = next.map(({ id }) => id);
        void print('order', order.slice(0, 4));
      }}
    >
      {({ id }) => (
        <View style={{ flex: 1, padding: 12 }}>
          <Text>item {id}</Text>
        </View>
      )}
    </DragSortGrid>
  );
}
