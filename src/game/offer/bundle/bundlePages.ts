/*
 * Ties the shared bundle panel to the flash sale and to the value gifts. Each view names its data
 * object, and the value gift views differ by their page number alone.
 */
import type { ExtendCfg } from '#ui/BaseView';
import { BundlePanel } from './BundlePanel';
import { ChaoZhiHaoLiData } from './ChaoZhiHaoLiData';
import { MeiRiMiaoShaData } from './MeiRiMiaoShaData';

class MeiRiMiaoShaView extends BundlePanel {
  protected get offer(): MeiRiMiaoShaData {
    return MeiRiMiaoShaData.Inst();
  }
}

/**
 * Keeps page 0 from BundlePanel; the views for pages 1 and 2 inherit its offer.
 */
class ChaoZhiHaoLiView0 extends BundlePanel {
  protected get offer(): ChaoZhiHaoLiData {
    return ChaoZhiHaoLiData.Inst();
  }
}

class ChaoZhiHaoLiView1 extends ChaoZhiHaoLiView0 {
  protected override readonly page = 1;
}

class ChaoZhiHaoLiView2 extends ChaoZhiHaoLiView0 {
  protected override readonly page = 2;
}

/** For the hub that shows the pages. */
export const meiRiMiaoShaComponents: ExtendCfg[] = [
  { ResName: 'MeiRiMiaoShaView', ExtendsClass: MeiRiMiaoShaView },
];
/**
 * One list per page, in page order, so the index of a list equals the page its view shows.
 */
export const chaoZhiHaoLiComponents: readonly ExtendCfg[][] = [
  [{ ResName: 'ChaoZhiHaoLiView0', ExtendsClass: ChaoZhiHaoLiView0 }],
  [{ ResName: 'ChaoZhiHaoLiView1', ExtendsClass: ChaoZhiHaoLiView1 }],
  [{ ResName: 'ChaoZhiHaoLiView2', ExtendsClass: ChaoZhiHaoLiView2 }],
];
