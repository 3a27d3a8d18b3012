/** The keys of the windows that the framework itself knows. */
export const ViewKey = {
  Main: 'MainView',
  Mask: 'MaskView',
  Fill: 'FillView',
  Guide: 'GuideView',
  TopLayer: 'TopLayerView',
  Wait: 'WaitView',
  Help: 'HelpView',
} as const;
