import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1, alignItems: 'center', paddingTop: pm(60) },
    // In a low window the picture leaves room for the button.
    picture: { flexShrink: 1, width: pm(320), height: pm(240) },
    failure: { color: '#FFFFFF', fontSize: pm(14), textAlign: 'center', paddingTop: pm(100) },
    retry: { alignSelf: 'center', marginTop: pm(20) },
    download: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: pm(8),
      marginBottom: pm(38),
      paddingHorizontal: pm(24),
      paddingVertical: pm(10),
      borderWidth: 1,
      borderColor: '#FFFFFF',
      borderRadius: pm(20),
    },
    downloadIcon: { width: pm(15), height: pm(15) },
    downloadText: { color: '#FFFFFF', fontSize: pm(13) },
  });
