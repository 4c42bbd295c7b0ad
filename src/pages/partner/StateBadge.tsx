import { Text } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

/** The state of a record, in the server's words. */
export function StateBadge({ text }: { text: string }) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <Text
      style={{
        flexShrink: 0,
        paddingHorizontal: pm(7),
        borderRadius: pm(4),
        backgroundColor: '#DD6B10',
        color: '#FFFFFF',
        fontSize: pm(10),
        lineHeight: pm(18),
        overflow: 'hidden',
      }}
    >
      {t(text)}
    </Text>
  );
}
