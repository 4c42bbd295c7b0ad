/*
 * Shares its builder with `eat_video_player_fs`; the key and the flag differ.
 */
import { playerPage } from '../player/playerPage';

export default playerPage('eat_video_player', false);
