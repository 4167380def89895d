/**
 * The ids of the hosted database, by name. Screens and the local service use these,
 * so that a misspelt field fails the type check and not a vendor's evening.
 *
 * Both sides of a relation share one field id: `users.scheduledSpots` and
 * `scheduledSpots.user` are the same text.
 *
 * A new field takes any word of letters, digits and "_" that its table does not use yet. The local
 * service knows the field from `data-model.ts`; another host has to be given it.
 */

export const DATASOURCE = '5kk2edxh7tvv302j99rsvij2i';

export const TABLES = {
  softwareVersions: 't_2fun2dvl4pajrkdb7uihchta4',
  states: 't_2md5wggpfgw42lkqkqn9iqpnt',
  milesRadius: 't_2n9g8e011ck5iimzeukc16jf2',
  reviews: 't_4xq1uonkmg87b9bvirfz4invh',
  cuisines: 't_6yxzve7eucfy5g0b7mj2sdoth',
  daysOfTheWeek: 't_7ewtk6x9v4i5iuh4tak3o5piu',
  vendorPosts: 't_8m07y6usdjg0260rmtytr34id',
  scheduledSpots: 't_av9e8vo7aescxelvoi2xnd9sy',
  savedSpots: 't_bhb0zmmyx73pohr8g4z9mhde4',
  users: 't_eb6a534486af48aeb21e52fd2e5dcbc9',
} as const;

export const FIELDS = {
  softwareVersions: {
    name: 'c_6vu79e2kd2a73uupqrtib6i1t',
    versionNumber: 'c_etf86fy7zrk9vqu67bdsf29yg',
  },
  states: {
    name: 'c_7m6zh4qwzfrmn9kev69lgox2g',
    users: 'c_d89y1wvtsr67z9e5aduz6sale',
  },
  milesRadius: {
    name: 'c_6ssewn8leymz26gf758871ip0',
    miles: 'c_dzy3ht7zznly7hvzz9mmo2rrj',
    users: 'c_bvf89azsk5keb3d7wanaq03ge',
  },
  reviews: {
    comment: 'c_42pku7jbgzx8o0p0v6ek1hzkq',
    rating: 'c_0kezm8cic30xqpu68eq4l4c1x',
    user: 'c_82hetstbrwkr53b2pfegdark4',
    vendor: 'c_63cer0mgp1d3rgsqjfqija5zw',
  },
  cuisines: {
    name: 'c_cmlm755ld3usg1va7cts90quf',
    vendors: 'c_dwe9envm8x49jt4k06mr0gjjj',
  },
  daysOfTheWeek: {
    day: 'c_32846am54gbc15ghpfh0yq5pc',
    users: 'c_4gup36f9oleii2ivgt0hnayo0',
  },
  vendorPosts: {
    caption: 'c_50tduersqdplp23ffyh32gq97',
    image: 'c_1ng1erjffol9yxnl83p7gbnex',
    user: 'c_at7csk85b494glom87pkjpmnm',
    imageNumber: 'c_14oyqoqauwlm9mfay1won6aum',
  },
  scheduledSpots: {
    vendorName: 'c_2vwxgxcoga5n98bztbggoq2gq',
    user: 'c_03ekc06jce7iqqnodmrhbadlj',
    scheduledLocation: 'c_4x5alz8vy3qkjly3qhzmthqre',
    scheduledTimeFrom: 'c_07h814qpjdearppenwtvc664a',
    scheduledTimeUntil: 'c_0ig9dmwnjfztexbkmxxddzod2',
    cuisine: 'c_byikg5w1yws2b8i7xrfm1o6bn',
    phoneNumber: 'c_ct4n9i57qw2teku1ie00y6jjo',
    spotName: 'c_24g9w79mvmae9izj6ym8aqksm',
    description: 'c_7mc3ou4q8lfe98fdgijv3zhlr',
    saveThisSpot: 'c_9z2k1aqoby9vr14vzic0n23kt',
  },
  savedSpots: {
    spotName: 'c_2tjx2ze095ve78igx51gaw5bk',
    user: 'c_671i43rq6qsuq1lv5www94wpg',
    scheduledLocation: 'c_as1n7g8vfbc6gxh6w3oz61fc6',
    scheduledTimeFrom: 'c_dtawtlrt9vvyrfplwz3juhn05',
    scheduledTimeUntil: 'c_991yi570zjzx8ormq9y6okvs3',
    cuisine: 'c_chm0fl5v6zdzt83vivkeqpa3q',
    phoneNumber: 'c_bqxy2l9nnr0upzy6ri473yzb3',
    description: 'c_5fi9nkff66vtop6cs8o6j56t7',
  },
  users: {
    email: 'email',
    vendor: 'c_d6c89z1yazcslrdegrtlb6bzy',
    consumer: 'c_8g9qlaxy93kmb8iuwxnuoe37t',
    approved: 'c_ey67zr7src6fbw2xx601osp7m',
    companyName: 'c_0f1fynhd5egxuwvdcc8bmst8v',
    city: 'c_d66qnhzfmo4fvamv5w8ggfle4',
    state: 'c_d89y1wvtsr67z9e5aduz6sale',
    fullName: 'full_name',
    lastName: 'c_8agacxxl67uuhe15tafsu8c3g',
    username: 'username',
    contactPhoneNumber: 'c_7bnw31t8rfo0tq900d7z1ouoj',
    cuisine: 'c_dwe9envm8x49jt4k06mr0gjjj',
    specializes: 'c_1zp76p4mruf1734juk9r07grv',
    password: 'password',
    currentLocation: 'c_5lwedq93owtlivedl9dnyubj6',
    profileImage: 'c_6zd58arg0im5zx5w1k7g55uml',
    orderCount: 'c_00y6lad56m06jq9e83yv0vqbl',
    currentlyOpen: 'c_6pfihelmomp1diwlt5y1a2lja',
    availableFrom: 'c_3xgqxt3ilcpdxcw71urq407g6',
    availableUntil: 'c_6agtp1zwqrua5f4j6kqepuv1x',
    lastKnownLocation: 'c_el0rcns59tyd9pdam72puqmc5',
    following: 'c_alht3fdmpyaauletsstmnq7y0',
    followers: 'c_ck5udo3gcrboyxw0pqb9ybau3',
    mailingAddress: 'c_6qo6uicwgegpzu130fnozo5n9',
    vendorPosts: 'c_at7csk85b494glom87pkjpmnm',
    scheduledSpots: 'c_03ekc06jce7iqqnodmrhbadlj',
    reviewsWritten: 'c_82hetstbrwkr53b2pfegdark4',
    reviewsReceived: 'c_63cer0mgp1d3rgsqjfqija5zw',
    savedSpots: 'c_671i43rq6qsuq1lv5www94wpg',
    profilePhoto: 'c_2f60bccb367743ae94e95e27155fb19f',
    rating: 'c_3f4fc91c96924daeb4526f90f4725a7f',
    userBio: 'c_5e311315625d46d4b4e235a29d30541e',
    admin: 'c_68b4bf134cdd405db71c68d0bc08ef69',
    vendorLink: 'c_7nkj9hoq001yobek4myc6nl5e',
    milesRadius: 'c_bvf89azsk5keb3d7wanaq03ge',
    bs: 'c_5u0k8b4hc8oxr7ltga0b8m4i7',
    permanentLocationAndTime: 'c_8mawqchd4ggl5pge2d9s82a5n',
    permanentTimeFrom: 'c_0xdnzbxzagdeik32uptc1mhas',
    permanentTimeUntil: 'c_c7oppgm2laicfn3a08sbyv1dn',
    permanentDaysAvailable: 'c_daafymmrcat9h7o45wphpkv8w',
    daysOfTheWeek: 'c_4gup36f9oleii2ivgt0hnayo0',
    temporaryPassword: 'temporary_password',
    temporaryPasswordExpiresAt: 'temporary_password_expires_at',
  },
} as const;
