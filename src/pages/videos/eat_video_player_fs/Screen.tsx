/*
 * The same builder as for `eat_video_player`, with the flag set.
 */
import { playerPage } from '../player/playerPage';

export default playerPage('eat_video_player_fs', true);
