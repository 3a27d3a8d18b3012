import { ClipAnimation } from './clip/ClipAnimation';
import { ParticleSystem } from './particles/ParticleSystem';
import { registerClass } from './scene/classNames';
import { NodeFollower } from './scene/NodeFollower';
import { Sprite } from './scene/Sprite';
import { Skeleton } from './skeleton/Skeleton';

// The components that templates name. The client may register a subclass of its own under the same name.
registerClass('Sprite', Sprite);
registerClass('NodeFollower', NodeFollower);
registerClass('ClipAnimation', ClipAnimation);
registerClass('ParticleSystem', ParticleSystem);
registerClass('Skeleton', Skeleton);
