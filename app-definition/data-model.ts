import {
  belongsTo,
  builtIn,
  defineDataModel,
  field,
  manyToMany,
  reverseOf,
  table,
} from '../language/data-model';

/**
 * The hosted database. A new field takes as its id any word of letters, digits and "_" that its table
 * does not use yet. The local service reads it here when it starts; another host has to be given it.
 * A new table can be written once `local-service/records/rights.ts` says who owns its records.
 */
export const dataModel = defineDataModel('5kk2edxh7tvv302j99rsvij2i', {
  softwareVersions: table('t_2fun2dvl4pajrkdb7uihchta4', 'Software Versions', {
    name: field('text', 'c_6vu79e2kd2a73uupqrtib6i1t', 'Name'),
    versionNumber: field('number', 'c_etf86fy7zrk9vqu67bdsf29yg', 'Version Number'),
  }),
  states: table('t_2md5wggpfgw42lkqkqn9iqpnt', 'States', {
    name: field('text', 'c_7m6zh4qwzfrmn9kev69lgox2g', 'State Name'),
    users: reverseOf('users.state', 'Users'),
  }),
  milesRadius: table('t_2n9g8e011ck5iimzeukc16jf2', 'Miles Radius', {
    name: field('text', 'c_6ssewn8leymz26gf758871ip0', 'Name'),
    miles: field('number', 'c_dzy3ht7zznly7hvzz9mmo2rrj', 'Miles'),
    users: reverseOf('users.milesRadius', 'Users'),
  }),
  reviews: table('t_4xq1uonkmg87b9bvirfz4invh', 'Reviews', {
    comment: field('text', 'c_42pku7jbgzx8o0p0v6ek1hzkq', 'Comment'),
    rating: field('number', 'c_0kezm8cic30xqpu68eq4l4c1x', 'Rating /5'),
    // The vendor has to stand first: of two relations to one table, a new record leads on with the first.
    vendor: belongsTo('users', 'c_63cer0mgp1d3rgsqjfqija5zw', 'Vendor'),
    user: belongsTo('users', 'c_82hetstbrwkr53b2pfegdark4', 'User'),
  }),
  cuisines: table('t_6yxzve7eucfy5g0b7mj2sdoth', 'Cuisines', {
    name: field('text', 'c_cmlm755ld3usg1va7cts90quf', 'Name'),
    vendors: reverseOf('users.cuisine', 'Vendor'),
  }),
  daysOfTheWeek: table('t_7ewtk6x9v4i5iuh4tak3o5piu', 'Days of the Week', {
    day: field('text', 'c_32846am54gbc15ghpfh0yq5pc', 'Day'),
    users: reverseOf('users.daysOfTheWeek', 'Users'),
  }),
  vendorPosts: table('t_8m07y6usdjg0260rmtytr34id', 'Vendor Posts', {
    caption: field('text', 'c_50tduersqdplp23ffyh32gq97', 'Caption'),
    image: field('image', 'c_1ng1erjffol9yxnl83p7gbnex', 'Image'),
    user: belongsTo('users', 'c_at7csk85b494glom87pkjpmnm', 'User'),
    imageNumber: field('number', 'c_14oyqoqauwlm9mfay1won6aum', 'Image Number'),
  }),
  scheduledSpots: table('t_av9e8vo7aescxelvoi2xnd9sy', 'Scheduled Spots', {
    vendorName: field('text', 'c_2vwxgxcoga5n98bztbggoq2gq', 'Vendor Name'),
    user: belongsTo('users', 'c_03ekc06jce7iqqnodmrhbadlj', 'User'),
    scheduledLocation: field('location', 'c_4x5alz8vy3qkjly3qhzmthqre', 'Scheduled Location'),
    scheduledTimeFrom: field('date', 'c_07h814qpjdearppenwtvc664a', 'Scheduled Time From'),
    scheduledTimeUntil: field('date', 'c_0ig9dmwnjfztexbkmxxddzod2', 'Scheduled Time Until'),
    cuisine: field('text', 'c_byikg5w1yws2b8i7xrfm1o6bn', 'Cuisine'),
    phoneNumber: field('text', 'c_ct4n9i57qw2teku1ie00y6jjo', 'Phone Number'),
    spotName: field('text', 'c_24g9w79mvmae9izj6ym8aqksm', 'Name of Spot'),
    description: field('text', 'c_7mc3ou4q8lfe98fdgijv3zhlr', 'Description of Spot'),
    saveThisSpot: field('boolean', 'c_9z2k1aqoby9vr14vzic0n23kt', 'Save this Spot?'),
  }),
  savedSpots: table('t_bhb0zmmyx73pohr8g4z9mhde4', 'Saved Spots', {
    spotName: field('text', 'c_2tjx2ze095ve78igx51gaw5bk', 'Saved Spot Name'),
    user: belongsTo('users', 'c_671i43rq6qsuq1lv5www94wpg', 'User'),
    scheduledLocation: field('location', 'c_as1n7g8vfbc6gxh6w3oz61fc6', 'Scheduled Location'),
    scheduledTimeFrom: field('date', 'c_dtawtlrt9vvyrfplwz3juhn05', 'Scheduled Time From'),
    scheduledTimeUntil: field('date', 'c_991yi570zjzx8ormq9y6okvs3', 'Scheduled Time Until'),
    cuisine: field('text', 'c_chm0fl5v6zdzt83vivkeqpa3q', 'Cuisine'),
    phoneNumber: field('text', 'c_bqxy2l9nnr0upzy6ri473yzb3', 'Phone Number'),
    description: field('text', 'c_5fi9nkff66vtop6cs8o6j56t7', 'Description'),
  }),
  users: table('t_eb6a534486af48aeb21e52fd2e5dcbc9', 'Users', {
    email: builtIn('text', 'email', 'Email'),
    vendor: field('boolean', 'c_d6c89z1yazcslrdegrtlb6bzy', 'Vendor'),
    consumer: field('boolean', 'c_8g9qlaxy93kmb8iuwxnuoe37t', 'Consumer'),
    approved: field('boolean', 'c_ey67zr7src6fbw2xx601osp7m', 'Approved?'),
    companyName: field('text', 'c_0f1fynhd5egxuwvdcc8bmst8v', 'Company Name'),
    city: field('text', 'c_d66qnhzfmo4fvamv5w8ggfle4', 'City'),
    state: belongsTo('states', 'c_d89y1wvtsr67z9e5aduz6sale', 'State'),
    fullName: builtIn('text', 'full_name', 'Full Name'),
    lastName: field('text', 'c_8agacxxl67uuhe15tafsu8c3g', 'Last Name'),
    username: builtIn('text', 'username', 'Username'),
    contactPhoneNumber: field('text', 'c_7bnw31t8rfo0tq900d7z1ouoj', 'Contact Phone Number'),
    cuisine: belongsTo('cuisines', 'c_dwe9envm8x49jt4k06mr0gjjj', 'Cuisine'),
    specializes: field('text', 'c_1zp76p4mruf1734juk9r07grv', 'Specializes'),
    password: builtIn('password', 'password', 'Password'),
    currentLocation: field('location', 'c_5lwedq93owtlivedl9dnyubj6', 'Current Location'),
    profileImage: field('image', 'c_6zd58arg0im5zx5w1k7g55uml', 'Profile Image'),
    orderCount: field('number', 'c_00y6lad56m06jq9e83yv0vqbl', 'Order count'),
    currentlyOpen: field('boolean', 'c_6pfihelmomp1diwlt5y1a2lja', 'Currently Open?'),
    availableFrom: field('date', 'c_3xgqxt3ilcpdxcw71urq407g6', 'Available From'),
    availableUntil: field('date', 'c_6agtp1zwqrua5f4j6kqepuv1x', 'Available Until'),
    lastKnownLocation: field('location', 'c_el0rcns59tyd9pdam72puqmc5', 'Last Known Location'),
    following: manyToMany('users', 'c_alht3fdmpyaauletsstmnq7y0', 'Following'),
    followers: manyToMany('users', 'c_ck5udo3gcrboyxw0pqb9ybau3', 'Followers'),
    mailingAddress: field('location', 'c_6qo6uicwgegpzu130fnozo5n9', 'Mailing Address'),
    vendorPosts: reverseOf('vendorPosts.user', 'Vendor Posts'),
    scheduledSpots: reverseOf('scheduledSpots.user', 'Scheduled Spots'),
    reviewsWritten: reverseOf('reviews.user', 'Reviews'),
    reviewsReceived: reverseOf('reviews.vendor', 'Reviews'),
    savedSpots: reverseOf('savedSpots.user', 'Saved Spots'),
    profilePhoto: field('image', 'c_2f60bccb367743ae94e95e27155fb19f', 'Profile Photo'),
    rating: field('number', 'c_3f4fc91c96924daeb4526f90f4725a7f', 'Rating'),
    userBio: field('text', 'c_5e311315625d46d4b4e235a29d30541e', 'User Bio'),
    admin: field('boolean', 'c_68b4bf134cdd405db71c68d0bc08ef69', 'Admin?'),
    vendorLink: field('text', 'c_7nkj9hoq001yobek4myc6nl5e', 'Vendor Link'),
    milesRadius: belongsTo('milesRadius', 'c_bvf89azsk5keb3d7wanaq03ge', 'Miles Radiu'),
    bs: field('boolean', 'c_5u0k8b4hc8oxr7ltga0b8m4i7', 'BS'),
    permanentLocationAndTime: field(
      'boolean',
      'c_8mawqchd4ggl5pge2d9s82a5n',
      'Permanent Location & Time',
    ),
    permanentTimeFrom: field('text', 'c_0xdnzbxzagdeik32uptc1mhas', 'Permanent Time From'),
    permanentTimeUntil: field('text', 'c_c7oppgm2laicfn3a08sbyv1dn', 'Permanent Time Until'),
    permanentDaysAvailable: field(
      'text',
      'c_daafymmrcat9h7o45wphpkv8w',
      'Permanent Days Available',
    ),
    daysOfTheWeek: manyToMany('daysOfTheWeek', 'c_4gup36f9oleii2ivgt0hnayo0', 'Days of the Weeks'),
    temporaryPassword: builtIn('password', 'temporary_password', 'Temporary Password'),
    temporaryPasswordExpiresAt: builtIn(
      'date',
      'temporary_password_expires_at',
      'Temporary Password Expiration',
    ),
  }),
});

export const { datasources } = dataModel;
