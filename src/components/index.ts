/** What most pages need. What few need is imported by its own name, and so stays out of the app's first file. */
export { BarButton, type BarButtonProps, BarText, type BarTextProps } from './BarButton';
export { BottomSheet, type BottomSheetProps, WheelSheet, type WheelSheetProps } from './BottomSheet';
export { Avatar, type AvatarProps } from './Avatar';
export { ComNavBar, type ComNavBarProps } from './ComNavBar';
export { ConfirmToastBox, XcModal } from './ConfirmToastBox';
export { ControlComponent } from './ControlComponent';
export { DayPicker, type DayPickerProps } from './DayPicker';
export { EmptyView, type EmptyViewProps, FailureView, NoDeviceView, OfflineView } from './EmptyView';
export {
  CodeLine,
  type CodeLineProps,
  FieldLine,
  type FieldLineProps,
  PhoneLine,
  type PhoneLineProps,
  TextButton,
  type TextButtonProps,
} from './FieldLine';
export { FieldSheet, type FieldSheetProps } from './FieldSheet';
export { MainButton } from './MainButton';
export { MenuRow, type MenuRowProps, SettingsCard } from './MenuRow';
export { PagedList, type PagedListProps } from './PagedList';
export { PageFrame, type PageFrameProps } from './PageFrame';
export { PercentBar, type PercentBarProps } from './PercentBar';
export { Picker, type PickerProps } from './Picker';
export { PictureBox, type PictureBoxProps } from './PictureBox';
export { PictureStrip, type PictureStripProps } from './PictureStrip';
export { PillButton, type PillButtonProps } from './PillButton';
export { PosterTile, type PosterTileProps } from './PosterTile';
export { ProgressRing, type ProgressRingProps } from './ProgressRing';
export { SafeAreaSpacer, StatusBarSpacer } from './Spacers';
export { SearchField, type SearchFieldProps } from './SearchField';
export { TabBar, type TabBarProps } from './TabBar';
export { TextField, type TextFieldProps } from './TextField';
export { Tick, type TickProps } from './Tick';
export { TitleBar, type TitleBarProps } from './TitleBar';
export { SizedToggleSwitch, ToggleSwitch, type ToggleSwitchProps } from './ToggleSwitch';
export { UploadContainer, type UploadContainerProps } from './UploadContainer';
