import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { colors } from '#/kit/colors';
import { PivoracImage, type ScrollHandle, ScrollView, Text, View, ViewFor } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type Category } from '#/records';
import { type InitialGroup } from '#/records/initials';
import { useCurrentPage } from '#/runtime/createPage';
import { useCtrans } from '#/services/translations';

export interface LetterCatalogueProps {
  /** As `groupByInitial` makes them. A group without items has a letter, which leads to its place, and no heading. */
  groups: readonly InitialGroup<Category>[];
  onChoose: (category: Category) => unknown;
  /** Scrolls with the list, above it. */
  header?: ReactNode;
  /** Gives no notice of the letter that it goes to. */
  isQuiet?: boolean;
}

/** A long list in groups, and a column of their letters to jump by. */
export function LetterCatalogue({ groups, onChoose, header, isQuiet }: LetterCatalogueProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const page = useCurrentPage();
  const list = useRef<ScrollHandle>(null);
  /** Of the header, then of each group. */
  const heights = useRef<number[]>([]);

  // A row that keeps its handler is not rendered again.
  const latest = useRef(onChoose);
  useLayoutEffect(() => {
    latest.current = onChoose;
  });
  const [handlers] = useState(() => new WeakMap<Category, () => unknown>());
  const handlerOf = (category: Category) => {
    if (!handlers.has(category)) handlers.set(category, () => latest.current(category));
    return handlers.get(category);
  };

  function jump(position: number) {
    const above = position ? heights.current.slice(0, position + 1) : [];
    list.current?.scrollTo({ top: above.reduce((sum, height) => sum + height, 0), animated: true });
    if (!isQuiet) page?.messageBox?.toastPopUp(t(groups[position]!.groupId));
  }

  const part = (position: number, content: ReactNode) => (
    <View
      key={position}
      onLayout={({ nativeEvent }) => (heights.current[position] = nativeEvent.layout.height)}
    >
      {content}
    </View>
  );
  const row = (category: Category) => (
    <View
      onClick={handlerOf(category)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: pm(10),
        height: pm(44),
        paddingHorizontal: pm(14),
        borderBottomWidth: 1,
        borderBottomColor: colors.hairline,
        backgroundColor: colors.card,
      }}
    >
      <PivoracImage
        src={category.data.image}
        fop="e,300,300"
        style={{ width: pm(32), height: pm(32), borderRadius: pm(16) }}
      />
      <Text numberOfLines={1} style={{ flex: 1, color: colors.text, fontSize: pm(13) }}>
        {t(category.data.name)}
      </Text>
    </View>
  );
  return (
    <View style={{ flex: 1 }}>
      <ScrollView ref={list} style={{ flex: 1 }}>
        {part(0, header)}
        {groups.map(({ groupId, items }, index) =>
          part(
            index + 1,
            items.length > 0 && (
              <>
                <Text
                  style={{
                    paddingHorizontal: pm(14),
                    color: colors.caption,
                    fontSize: pm(12),
                    lineHeight: pm(36),
                  }}
                >
                  {t(groupId)}
                </Text>
                <ViewFor id="ViewFor2" each={() => items}>
                  {row}
                </ViewFor>
              </>
            ),
          ),
        )}
      </ScrollView>
      <View pointerEvents="box-none" style={{ position: 'absolute', top: pm(112), right: 0 }}>
        {groups.map(({ groupId }, position) => (
          <View
            key={groupId}
            accessibilityLabel={t(groupId)}
            onClick={() => jump(position)}
            style={{ alignItems: 'center', width: pm(26) }}
          >
            <Text style={{ color: colors.secondary, fontSize: pm(10), lineHeight: pm(16) }}>
              {t([...groupId][0]!)}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}
