import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: pm(24),
      paddingTop: pm(60),
      paddingBottom: pm(48),
    },
    picture: { width: pm(320), height: pm(240) },
    failure: { color: '#FFFFFF', fontSize: pm(14), textAlign: 'center', paddingTop: pm(100) },
    retry: { alignSelf: 'center', marginTop: pm(20) },
    download: {
      flexDirection: 'row',
      alignItems: 'center',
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
