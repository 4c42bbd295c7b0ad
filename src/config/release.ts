/** Settings of this release: how the app starts, and the looks of what shows before the first page. */
export interface ReleaseSettings {
  launchStyle?: {
    forceAgreeAgreement?: boolean;
    disableAutoLaunch?: boolean;
    splashScreenDelay?: number;
    loadingViewBackgroundColor?: string;
    loadingColor?: string;
    termsViewBackgroundColor?: string;
    errorViewBackgroundColor?: string;
    errorTextColor?: string;
  };
  termsStyle?: {
    titleText?: string;
    cancelButtonText?: string;
    confirmButtonText?: string;
    modalBackgroundColor?: string;
    modalTextColor?: string;
    cancelButtonTextColor?: string;
    cancelButtonBackgroundColor?: string;
    confirmButtonBackgroundColor?: string;
    confirmButtonTextColor?: string;
    maskBackgroundColor?: string;
  };
  themeColors?: Partial<
    Record<'primary' | 'background' | 'card' | 'text' | 'border' | 'notification', string>
  >;
  backBehavior?: 'firstRoute' | 'initialRoute' | 'order' | 'history' | 'none';
  squorviaAppSettingsID?: string;
}

export const appSettings: { data: ReleaseSettings } = {
  data: {
    launchStyle: { disableAutoLaunch: true, loadingViewBackgroundColor: '#FFFFFF' },
    termsStyle: { confirmButtonBackgroundColor: '#FFD355', confirmButtonTextColor: '#181818' },
  },
};
