/** Constants of the whole program. */
export const ConstValue = {
  /** The UI packages that the login window loads and that stay loaded. */
  PoolPackNames: [
    'CommonBoard',
    'CommonAtlas',
    'CommonButton',
    'CommonCurrency',
    'CommonItem',
    'CommonComboBox',
    'CommonTips',
    'CommonWidgets',
    'LocalizationAtlas',
    'CommonHelp',
    'CommonContext',
  ],
  /** The UI packages that must be there before the first window. */
  FirstShowPoolPackNames: ['FillBlank', 'CommonScreen', 'CommonFont'],
  /** What a player without a network must be able to see: the login screen and the wait mask. They stay for the run. */
  LoginPackNames: ['Login', 'Wait'],
  /** The child that holds an effect is named by this and the component's own name. */
  NameEffect: 'UItexiao_',
  /** A server address with one of these in it is secure. */
  HTTPS_VALUE: ['wss'],
  LocalStrogeKey: { Game: 'GameValue', DeviceId: 0 },
  /** Names of the behaviour reports to the channel. */
  BehaveType: {
    RoleLogin: 'RoleLogin',
    RoleLogout: 'RoleLogout',
    CreatRole: 'CreatRole',
    LevelUp: 'LevelUp',
    EnterServer: 'EnterServer',
  },
  /** Keys of the custom data that UI components carry. */
  UIBaseUserData: {
    /** The packages that a window depends on. */
    Rely: 'Rely',
    /** In a button's parent: the button does not vibrate. */
    WxVibrate: 'WxVibrate:0',
    /** A release delay of its own for the window's package. */
    Quete: 'Quete',
    /** The window's component stays between opens. */
    NewView: 'NewView',
  },
  /** What makes listening animations play. */
  ANI_PARAM: { PLAY: 'PLAY' },
} as const;
