import { colors } from '#/kit/colors';
import { Text } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

/** Small words above a group of cards. */
export function Heading({ children }: { children: string }) {
  const { pm } = useResizeContext();
  return (
    <Text
      style={{
        width: pm(300),
        alignSelf: 'center',
        paddingLeft: pm(14),
        color: colors.caption,
        fontSize: pm(12),
      }}
    >
      {children}
    </Text>
  );
}
