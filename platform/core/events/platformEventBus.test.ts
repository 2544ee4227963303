import { addEventListener, triggerEvent } from './platformEventBus';

test('a page that is open twice hears twice, and closing one leaves the other its ear', () => {
  const heard: string[] = [];
  const hear = (name: string) => (data: string) => heard.push(`${name} ${data}`);
  const closeTab = addEventListener('MISSION_CLAIM_SUCCESS', 'InviteFriends', hear('tab'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'InviteFriends', hear('screen'));
  addEventListener('MISSION_CLAIM_SUCCESS', 'AddCash', hear('add cash'));
  triggerEvent('MISSION_CLAIM_SUCCESS', ['AddCash', 'InviteFriends', 'Nobody'], 'm1');
  closeTab();
  triggerEvent('MISSION_CLAIM_SUCCESS', 'InviteFriends', 'm2');
  expect(heard).toEqual(['add cash m1', 'tab m1', 'screen m1', 'screen m2']);
});
