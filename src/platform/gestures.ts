// Says itself that it must be read before everything else, or a built app may end at its start.
import 'react-native-gesture-handler';
