import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1, justifyContent: 'space-between', paddingTop: pm(60), paddingBottom: pm(48) },
    picture: { width: pm(320), height: pm(240) },
    failure: { color: '#FFFFFF', fontSize: pm(14), textAlign: 'center', paddingTop: pm(100) },
    retry: { alignSelf: 'center', marginTop: pm(20) },
    download: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: pm(8),
      paddingHorizontal: pm(24),
      paddingVertical: pm(10),
      borderWidth: 1,
      borderColor: '#FFFFFF',
      borderRadius: pm(20),
    },
    downloadIcon: { width: pm(15), height: pm(15) },
    downloadText: { color: '#FFFFFF', fontSize: pm(13) },
  });
