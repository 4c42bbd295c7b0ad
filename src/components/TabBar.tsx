import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface TabBarProps<Id extends string | number> {
  /** Their badges stand on red after the name. */
  tabs: readonly { id: Id; name: string; badge?: string }[];
  /** Id of the active tab. */
  value: Id | null;
  /** Of the active tab's name, and of the line under it. */
  color?: string;
  lineColor?: string;
  /** The line is half as wide as its tab. */
  shortLine?: boolean;
  /** For many long names: equal gaps between them in place of equal widths. */
  isTight?: boolean;
  /** Told the tapped tab's id, also when it is active already: pages load it anew then. */
  onChange: (id: Id) => unknown;
}

/** Tabs of equal width, together as wide as the page; where their names need more, the bar scrolls. */
export function TabBar<Id extends string | number>({
  tabs,
  value,
  color = colors.text,
  lineColor = colors.yellow,
  shortLine = false,
  isTight = false,
  onChange,
}: TabBarProps<Id>) {
  const { pm } = useResizeContext();
  const lineInset = shortLine ? '25%' : pm(isTight ? 5 : 10);
  return (
    <ScrollView scrollX style={{ flexGrow: 0 }} contentStyle={{ minWidth: '100%' }}>
      {tabs.map(({ id, name, badge }) => {
        const isActive = id === value;
        return (
          <View
            key={id}
            accessibilityRole="tab"
            accessibilityState={{ selected: isActive }}
            onClick={() => onChange(id)}
            style={{
              flexGrow: 1,
              minWidth: isTight ? undefined : pm(320 / tabs.length),
              height: pm(40),
              alignItems: 'center',
              justifyContent: 'center',
              borderBottomWidth: 1,
              borderBottomColor: colors.hairline,
            }}
          >
            <Text
              numberOfLines={1}
              style={{
                paddingHorizontal: pm(5),
                color: isActive ? color : colors.secondary,
                fontSize: pm(13),
                fontWeight: isActive ? '600' : 'normal',
              }}
            >
              {name}
            </Text>
            {!!badge && (
              <View style={{ position: 'absolute', top: pm(4), left: '50%', marginLeft: pm(24) }}>
                <Text
                  style={{
                    minWidth: pm(14),
                    paddingHorizontal: pm(4),
                    borderRadius: pm(7),
                    color: '#FFFFFF',
                    backgroundColor: colors.red,
                    fontSize: pm(9),
                    lineHeight: pm(14),
                    textAlign: 'center',
                  }}
                >
                  {badge}
                </Text>
              </View>
            )}
            {isActive && (
              <View
                style={{
                  position: 'absolute',
                  left: lineInset,
                  right: lineInset,
                  bottom: -1,
                  height: 2,
                  backgroundColor: lineColor,
                }}
              />
            )}
          </View>
        );
      })}
    </ScrollView>
  );
}
